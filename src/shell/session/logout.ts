import { findFunction } from '../../runtime/hooks.ts';
import { holdPage } from '../../runtime/loader/busy.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { retrieve } from '../../runtime/store.ts';
import { reportStep, reportTap } from '../analytics.ts';
import { startBusy } from '../busy.ts';
import { returnTo } from '../navigation/screens.ts';
import { ask } from '../question.ts';
import { announceOrder, messageRead } from '../requests/orders.ts';
import { endAtLogin } from './end.ts';

/** Ends the session at the bank, and then on the phone. If the bank can't be told, the customer stays logged in. */
export function logOut(): void {
  void end();
}

/** For a session that must not go on. If the bank can't be told, it ends on the phone, and expires at the bank. */
export function logOutForGood(): void {
  void end(endAtLogin);
}

/** Until the bank has answered, nothing begins in this session, whether the customer taps it or a link leads there. */
async function end(unheard?: () => void): Promise<void> {
  await messageRead();
  startBusy();
  const release = holdPage();
  const answered = announceOrder();
  fernlight.server.logout(unheard, () => {
    release();
    answered();
  });
}

/** Asks first. */
export async function askToLogOut(): Promise<void> {
  findFunction('closeSideMenu')?.();
  logoutDisplayCB(await ask('', undefined, 'VYL-PLQ-LOGOUT', { anywhere: true }));
}

function logoutDisplayCB(agreed: boolean): void {
  if (!agreed) return;
  reportTap('logout_home');
  const hasRated = feedbackSuccess || submitbtnclicked || cancelbtnclicked;
  if (retrieve('FeedBack') === 'Y' && !hasRated) {
    // The dashboard asks for a rating first and then logs out itself.
    startBusy();
    globalThis.logoutrateus = true;
    returnTo('LandingPage');
    // Links and notifications wait for the next login.
    announceOrder();
    globalThis.isRateUs = true;
    return;
  }
  reportStep('logout');
  logOut();
}

/** Logs out without asking, if the session must not go on. */
export function reportAndLogOut(): void {
  reportStep('logout');
  logOutForGood();
}

publish(fernlight.app, { qzrLogout: askToLogOut, logoutDisplayCB, commonLogout: reportAndLogOut });
