import { wayBack } from '../../kit/views/wayBack.ts';
import { fernlight } from '../../runtime/namespace.ts';

export function onClickTxnMenu(screen: string): void {
  fernlight.util.launchScreen(screen, 9);
}

export const backPressed = wayBack({ screen: 'Services' });
