import { fernlight } from '../../../runtime/namespace.ts';
import { isLoggedIn } from '../../../runtime/server/mark.ts';
import { store } from '../../../runtime/store.ts';

/** Leaves the payment, whatever its state. */
export function leaveShop(): void {
  store('backscr', '');
  fernlight.util.launchScreen(isLoggedIn() ? 'LandingPage' : 'Pre_scanPayMenu', 10);
}
