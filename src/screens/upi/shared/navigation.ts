import { fernlight, publish } from '../../../runtime/namespace.ts';
import { retrieve, store } from '../../../runtime/store.ts';
import { openScreen, returnTo } from '../../../shell/screens.ts';

export function openUpiHome(): void {
  openScreen('UPI_Menu');
}

/** Nobody may repeat an order that has timed out. After a refusal, the customer can correct it. */
export function leaveAfterTimeOut(code: string): void {
  if (code === 'PLQ-ERROR-001') openUpiHome();
}

/** Leaves scan and pay for the dashboard if the customer began there, otherwise for UPI Home. */
export function leaveScanAndPay(): void {
  const isFromDashboard = retrieve('backscr') === 'post';
  for (const key of ['backscr', 'FROMSCANPAYMENU']) store(key, '');
  returnTo(isFromDashboard ? 'LandingPage' : 'UPI_Menu');
}

publish(fernlight.app.upicommon, { openScreen });
