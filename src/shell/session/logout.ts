import { findFunction } from '../../runtime/hooks.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { sessionMark } from '../../runtime/server/mark.ts';
import type { ServerCallback } from '../../runtime/server/request.ts';
import { retrieve, store } from '../../runtime/store.ts';
import { reportStep, reportTap } from '../analytics.ts';
import { endBusy, startBusy } from '../busy.ts';
import { isIOS } from '../device.ts';
import { ask } from '../question.ts';
import { forgetCustomer } from './end.ts';
import { endLongSession } from './longSession.ts';

/** Ends the session at the bank, then on the phone. */
export function logOut(): void {
  startBusy();
  fernlight.server.logout(fernlight.app.qzrOnLogoutCallback);
}

/** Asks first. */
async function qzrLogout(): Promise<void> {
  findFunction('closeSideMenu')?.();
  fernlight.app.logoutDisplayCB(await ask('', undefined, 'VYL-PLQ-LOGOUT'));
}

function logoutDisplayCB(agreed: boolean): void {
  if (!agreed) return;
  const { util } = fernlight;
  reportTap('logout_home');
  const hasRated = feedbackSuccess || submitbtnclicked || cancelbtnclicked;
  if (retrieve('FeedBack') === 'Y' && !hasRated) {
    // The dashboard asks for a rating first and then logs out itself.
    startBusy();
    globalThis.logoutrateus = true;
    util.launchScreen('LandingPage', 10);
    globalThis.isRateUs = true;
    return;
  }
  commonLogout();
  Object.assign(globalThis, { feedbackSuccess: false, submitbtnclicked: false, cancelbtnclicked: false });
}

/** Logs out without asking. */
function commonLogout(): void {
  reportStep('logout');
  logOut();
}

/**
 * The bank has answered. After a success the app starts over by itself; a refusal ends the session on the
 * phone all the same.
 */
const qzrOnLogoutCallback: ServerCallback = (_callId, _interfaceId, status) => {
  endLongSession();
  endBusy();
  forgetCustomer();
  if (status === 'success') return;
  commonLaunchFirstPage();
  store('USERID', null);
};

/** Back to the login screen without a word to the bank. Who is logged in stays so: his first page is the dashboard. */
function commonLaunchFirstPage(): void {
  const isLoggedIn = sessionMark() !== 0;
  fernlight.util.launchScreen(isLoggedIn ? 'LandingPage' : 'Login', 10);
  if (!isLoggedIn && !isIOS()) fernlight.app.stopidletimeout();
}

const app = { qzrLogout, logoutDisplayCB, commonLogout, qzrOnLogoutCallback, commonLaunchFirstPage };
publish(fernlight.app, app);
type Published = typeof app;
declare module '../../runtime/namespace.ts' {
  interface App extends Published {}
}
