import { fernlight, publish } from '../../../runtime/namespace.ts';
import { retrieve, store } from '../../../runtime/store.ts';

/** Where the customer sees his accounts, requests and payments. */
export function openUpiHome(): void {
  fernlight.util.launchScreen('UPI_Menu', 9);
}

/** Out of scan and pay: to the dashboard for a customer who has begun it there. */
export function leaveScanAndPay(): void {
  const isFromDashboard = retrieve('backscr') === 'post';
  for (const key of ['backscr', 'FROMSCANPAYMENU']) store(key, '');
  fernlight.util.launchScreen(isFromDashboard ? 'LandingPage' : 'UPI_Menu', 10);
}

/** A row of a menu opens its screen. The store says which menu it was. */
function openScreen(screen: string): void {
  fernlight.util.launchScreen(screen, 9);
}

const upicommon = { openScreen };
publish(fernlight.app.upicommon, upicommon);
type Published = typeof upicommon;
declare module '../../../runtime/namespace.ts' {
  interface UpiCommon extends Published {}
}
