import { wayBack } from '../../kit/views/wayBack.ts';
import { fernlight } from '../../runtime/namespace.ts';

export function onClickTxnMenu(): void {
  fernlight.util.launchScreen('DebitCardDetails', 9);
}

export const backPressed = wayBack({ screen: 'Services' });
