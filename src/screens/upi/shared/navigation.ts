import { fernlight, publish } from '../../../runtime/namespace';
import { store } from '../../../runtime/store';

/** Where the customer sees his accounts, requests and payments. */
export function openUpiHome(): void {
  fernlight.util.launchScreen('UPI_Menu', 9);
}

/** A row of a menu opens its screen, which finds the way back in the store. */
function openScreen(screen: string): void {
  store('UPIBACK', fernlight.data.scrid);
  fernlight.util.launchScreen(screen, 9);
}

const upicommon = { openScreen };
publish(fernlight.app.upicommon, upicommon);
type Published = typeof upicommon;
declare module '../../../runtime/namespace' {
  interface UpiCommon extends Published {}
}
