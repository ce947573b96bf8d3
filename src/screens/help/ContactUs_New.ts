/*
 * Opens what customers choose from the menu before login. Rows that share a handler are looked up
 * by their title, reported to analytics and then opened. Screens opened through leaveFor first
 * drop a payment that is still waiting, whereas going back returns to that payment.
 */
import { wayBack } from '../../kit/views/wayBack.ts';
import { leaveTo } from '../../kit/views/wayOut.ts';
import { reportStep } from '../../shell/analytics.ts';
import { back, openScreen } from '../../shell/navigation/screens.ts';
import { announceMenu } from '../../shell/navigation/way.ts';
import { locator } from '../branches/shared/screens.ts';
import { dropWaitingPayments } from '../login/shared/removal.ts';
import { openInsurance } from '../login/shared/servicesBeforeLogin.ts';
import { waitingPayment } from '../upi/shared/launches.ts';
import { showLaunchedPayment } from '../upi/shared/requestedPayment.ts';

announceMenu();

interface Entry {
  event: string;
  open: () => void;
}

/**
 * The keys are the titles of the rows as shown on the page, including capitals and spaces.
 */
const entries: Record<string, Entry> = {
  Locator: { event: 'pre_login_locator_click', open: () => leaveFor(locator.screen) },
  Calculator: { event: 'pre_login_calc_click', open: () => leaveFor('Calculator') },
  'Contact Us': {
    event: 'pre_login_contactus_click',
    open: () => leaveFor('ContactUs'),
  },
  Insurance: { event: 'pre_login_insurance_click', open: () => openInsurance() },
};

export function onClickcontact(row: Element): void {
  const label = row.querySelector('.list-row-title')?.textContent ?? '';
  // Looks at the table's own keys only. A plain lookup would also find inherited names such as
  // toString. Unknown titles end here, before anything is reported.
  if (!Object.hasOwn(entries, label)) return;
  const { event, open } = entries[label];
  reportStep(event);
  open();
}

export const preScanPay = (): void => leaveFor('Pre_scanPayMenu');
export const openQuestions = (): void => leaveFor('FAQ');

/** Drops a payment that another app asked for, because the customer has chosen something else. */
function leaveFor(screen: ScreenId): void {
  // Must come before the screen opens, or the dropped choice could still be waiting there.
  dropWaitingPayments();
  openScreen(screen);
}

/**
 * The waiting payment is looked up at the moment of going back, since it may have been dropped
 * after this screen opened.
 */
export const backPressed = wayBack(() => {
  if (waitingPayment()) showLaunchedPayment(back);
  else leaveTo();
});
