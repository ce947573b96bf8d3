import { wayBack } from '../../kit/views/wayBack.ts';
import { fernlight } from '../../runtime/namespace.ts';

/** There a card is hotlisted after a question, and with the MPIN. */
export function openCards(): void {
  fernlight.app.common.dbc_RegistrationWrapper();
}

export const backPressed = wayBack({ screen: 'DebitCardServices' });
