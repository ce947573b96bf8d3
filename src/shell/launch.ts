import { shownScreen } from '../runtime/loader/load.ts';
import { fernlight, publish } from '../runtime/namespace.ts';
import { isBlocked } from './blockList.ts';
import { endBusy } from './busy.ts';
import { isIOS } from './device.ts';
import { setIOSAppKeyBoardHeightAuto } from './keyboard.ts';
import { endPage } from './leaving.ts';
import { leaveOrder } from './partners/shoppingOrder.ts';
import { leavePayment } from './payer.ts';
import { noteOpening } from './throughMenu.ts';

const openScreen = fernlight.util.launchScreen;

/** Opens a screen, unless the bank has switched it off. */
function launchScreen(screenId: string, animation: number | string = 0): void {
  const { data, app } = fernlight;
  // Also when the screen is refused: back steps count on it.
  data.prevscrid = shownScreen() || screenId;
  if (isBlocked(screenId)) {
    endBusy();
    app.common.displayblockmsg(screenId);
    return;
  }
  // No page will come that ends what the caller has begun; the customer reads so.
  if (fernlight.util.getLayout(screenId)) {
    endPage();
    leavePayment(screenId);
    leaveOrder(screenId);
    noteOpening(data.prevscrid, screenId);
  } else endBusy();
  if (isIOS()) setIOSAppKeyBoardHeightAuto();
  openScreen(screenId, isIOS() ? 9 : animation);
}

publish(fernlight.util, { launchScreen });
