import { fernlight } from '../../../runtime/namespace.ts';
import { store } from '../../../runtime/store.ts';

/** The same code is read before and after a login. What was chosen on the way here may be long ago. */
export const isLoggedIn = (): boolean => Boolean(Qzr.custDetails.userId);

/** Out of the payment, wherever it stands. */
export function leaveShop(): void {
  Qzr.prelogin.ispreLoginPay = false;
  store('backscr', '');
  fernlight.util.launchScreen(isLoggedIn() ? 'LandingPage' : 'Pre_scanPayMenu', 10);
}
