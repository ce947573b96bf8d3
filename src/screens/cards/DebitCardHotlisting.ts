import { wayBack } from '../../kit/views/wayBack.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { endBusy } from '../../shell/busy.ts';

export function load_DebitCardHotlisting(): void {
  fernlight.app.initSwipeMenu();
}

export function DebitCardHotlisting_Shown(): void {
  fernlight.app.appUtilitiesInit();
  endBusy();
}

/** There a card is hotlisted after a question, and with the MPIN. */
export function openCards(): void {
  fernlight.app.common.dbc_RegistrationWrapper();
}

export const backPressed = wayBack({ screen: 'DebitCardServices', search: false });
