import { defineViews } from '../../kit/views/views.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { store } from '../../runtime/store.ts';

export const { back: backPressed } = defineViews({ menu: { back: { keys: ['TRANSFERBACK2'] } } });

/** Opens a kind of transfer, if the bank has it open at this moment. */
export function openTransfer(module: string): void {
  store('TRANSFERBACK', fernlight.data.scrid);
  fernlight.app.common.BlockoutCheck(module);
}

/** Opens a screen that finds its way back under the key. */
export function openScreen(screen: string, backKey: string): void {
  if (backKey) store(backKey, fernlight.data.scrid);
  fernlight.util.launchScreen(screen, 9);
}
