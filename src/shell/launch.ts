import { shownScreen } from '../runtime/loader/load';
import { fernlight, publish } from '../runtime/namespace';
import { isBlocked } from './blockList';
import { endBusy } from './busy';
import { isIOS } from './device';
import { setIOSAppKeyBoardHeightAuto } from './keyboard';
import { leaveOrder } from './partners/shoppingOrder';
import { leavePayment } from './payer';
import { noteOpening } from './throughMenu';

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
    leavePayment(screenId);
    leaveOrder(screenId);
    noteOpening(data.prevscrid, screenId);
  } else endBusy();
  if (isIOS()) setIOSAppKeyBoardHeightAuto();
  openScreen(screenId, isIOS() ? 9 : animation);
}

publish(fernlight.util, { launchScreen });
