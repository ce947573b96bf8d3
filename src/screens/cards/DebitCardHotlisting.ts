import { wayBack } from '../../kit/views/wayBack.ts';
import { fernlight } from '../../runtime/namespace.ts';

/** There a card is hotlisted after a question, and with the MPIN. */
export function openCards(): void {
  fernlight.app.invokeDCM();
}

export const backPressed = wayBack({ screen: 'DebitCardServices' });
