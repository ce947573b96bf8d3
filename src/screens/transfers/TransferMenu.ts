import { wayBack } from '../../kit/views/wayBack.ts';
import { fernlight } from '../../runtime/namespace.ts';

export const backPressed = wayBack();

/** Opens a kind of transfer, if the bank has it open at this moment. */
export function openTransfer(module: string): void {
  fernlight.app.common.BlockoutCheck(module);
}

export const openScreen = (screen: string): void => fernlight.util.launchScreen(screen, 9);
