import { isLoggedIn } from '../../../runtime/server/mark.ts';
import { returnTo } from '../../../shell/screens.ts';

/** Leaves the payment, whatever its state. */
export function leaveShop(): void {
  returnTo(isLoggedIn() ? 'LandingPage' : 'Pre_scanPayMenu');
}
