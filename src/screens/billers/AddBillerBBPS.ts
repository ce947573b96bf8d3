/*
 * Registers a biller, with autopay if the customer wants it, by way of a form, a confirmation and
 * an order. A bill payment made just before can hand over its biller and entries, which then fill
 * the form and also decide where the customer goes on leaving. Steps and outcomes are reported to
 * analytics along the way.
 */
import { allowsAutopay } from '../../bank/billerRecords.ts';
import { addBiller } from '../../bank/registrations.ts';
import { isTicked } from '../../kit/field/values.ts';
import { order, orderFlow } from '../../kit/order/order.ts';
import { leaveTo } from '../../kit/views/wayOut.ts';
import { reportStep } from '../../shell/analytics.ts';
import { openScreen, returnTo } from '../../shell/navigation/screens.ts';
import { tell } from '../../shell/question.ts';
import { registrationIds as ids } from './shared/ids.ts';
import {
  additionRequest,
  afterRefusal,
  idOf,
  type NewRegistration,
  newRegistrationRows,
  registrationForm,
} from './shared/registrationForm.ts';
import { seenInBillers } from './shared/registrations.ts';
import { addition } from './shared/screens.ts';

const form = registrationForm();

const flow = orderFlow<NewRegistration>({
  steps: [
    'form',
    form.read,
    () => {
      reportStep('add_biller_proceed_screen', 'bbps_add_biller_proceed_click');
      return true;
    },
    'confirm',
    order(addBiller, {
      request: additionRequest,
      titles: { success: 'Biller Addition Successfully', failure: 'Biller Addition Failed' },
      events: {
        opened: ['add_billers_confirm_screen', 'bbps_add_biller_confirm_click'],
        submitted: ['add_billers_authentication', 'bbps_add_biller_auth_click'],
      },
      // Any verdict other than 'failure' is reported as successful, including one that is still
      // undecided. The id from the answer joins the order's data for the result.
      keep(answer, { verdict }) {
        const event = verdict === 'failure' ? 'bbps_add_biller_failed' : 'bbps_add_biller_successful';
        reportStep(event, event);
        return { billeraccountid: idOf(answer) };
      },
      refused: afterRefusal(addAnotherBiller, () =>
        tell('QZR-LOGIN-TECH').then(() => returnTo('LandingPage')),
      ),
      kind: 'change',
      seenIn: seenInBillers,
    }),
    'result',
  ],
  rows: newRegistrationRows,
  exit: goBack,
  views: { confirm: { title: 'Add Billers' } },
});
export const { proceed, backPressed } = flow;

/** A refused biller may only have a wrong digit, so the form keeps what the customer entered. */
export const backConf = (): void => flow.begin({});

/**
 * A customer who came with a paid biller goes back to the payments, others to the list of billers.
 */
function goBack(): void {
  leaveTo({ screen: addition.given() ? 'UtilityBillPayment' : 'ManageBillerBBPS' });
}

/** The button names the place, so it leads there even if the customer came from elsewhere. */
export function backmanage(): void {
  returnTo('ManageBillerBBPS');
}

/**
 * Opens the screen by its name instead of reusing the flow, unlike backConf, which keeps the
 * entries.
 */
export function addAnotherBiller(): void {
  openScreen('AddBillerBBPS');
}

/** Begins with the biller that the customer has just paid, if any, and with what they typed there. */
export async function AddBillerBBPS_Shown(): Promise<void> {
  const paid = addition.given();
  // Stops if nothing was handed over or the form could not be filled, because autopay must not be
  // switched on for a biller that isn't in the form.
  if (!paid || !(await form.fill(paid.biller, paid.authenticators))) return;
  if (allowsAutopay(paid.biller)) await form.setAutopay(true);
}

/**
 * Takes the new state from the checkbox itself, so the box must have changed before this runs.
 */
export const verifyFPTStatus = (): Promise<void> => form.setAutopay(isTicked(ids.isAutomatic));
