import { wayBack } from '../../kit/views/wayBack.ts';
import { fernlight } from '../../runtime/namespace.ts';

/** That menu hotlists a card after a question, and with the MPIN. */
export function openCards(): void {
  fernlight.app.invokeDCM();
}

export const backPressed = wayBack({ screen: 'DebitCardServices' });
