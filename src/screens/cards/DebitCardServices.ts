import { wayBack } from '../../kit/views/wayBack.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { endBusy } from '../../shell/busy.ts';

export function load_DebitCardServices(): void {
  fernlight.app.initSwipeMenu();
}

export function DebitCardServices_Shown(): void {
  fernlight.app.appUtilitiesInit();
  endBusy();
}

export function onClickTxnMenu(): void {
  fernlight.util.launchScreen('DebitCardDetails', 9);
}

export const backPressed = wayBack({ screen: 'Services', search: false });
