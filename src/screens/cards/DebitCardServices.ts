import { wayBack } from '../../kit/views/wayBack.ts';
import { openScreen } from '../../shell/screens.ts';

export function onClickTxnMenu(screen: string): void {
  openScreen(screen);
}

export const backPressed = wayBack({ screen: 'Services' });
