import { isLoggedIn } from '../../../runtime/server/mark.ts';
import { store } from '../../../runtime/store.ts';
import { returnTo } from '../../../shell/screens.ts';

/** Leaves the payment, whatever its state. */
export function leaveShop(): void {
  store('backscr', '');
  returnTo(isLoggedIn() ? 'LandingPage' : 'Pre_scanPayMenu');
}
