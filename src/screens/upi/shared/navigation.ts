import { fernlight, publish } from '../../../runtime/namespace.ts';
import { retrieve, store } from '../../../runtime/store.ts';
import { openScreen, returnTo } from '../../../shell/screens.ts';

/** Where the customer sees his accounts, requests and payments. */
export function openUpiHome(): void {
  openScreen('UPI_Menu');
}

/** Out of scan and pay: to the dashboard for a customer who has begun it there. */
export function leaveScanAndPay(): void {
  const isFromDashboard = retrieve('backscr') === 'post';
  for (const key of ['backscr', 'FROMSCANPAYMENU']) store(key, '');
  returnTo(isFromDashboard ? 'LandingPage' : 'UPI_Menu');
}

const upicommon = { openScreen };
publish(fernlight.app.upicommon, upicommon);
type Published = typeof upicommon;
declare module '../../../runtime/namespace.ts' {
  interface UpiCommon extends Published {}
}
