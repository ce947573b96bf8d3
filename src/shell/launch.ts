import { mayOpen, shownScreen } from '../runtime/loader/load.ts';
import { fernlight, publish } from '../runtime/namespace.ts';
import { isLoggedIn } from '../runtime/server/mark.ts';
import { isWithdrawn } from './appVersion.ts';
import { isBlocked } from './blockList.ts';
import { endBusy } from './busy.ts';
import { isIOS } from './device.ts';
import { setIOSAppKeyBoardHeightAuto } from './keyboard.ts';
import { endPage } from './leaving.ts';
import { noteOpening } from './way.ts';

const openScreen = fernlight.util.launchScreen;

/**
 * The app has one beginning: the dashboard for whoever is logged in, the login screen for everybody else, and the first
 * screen where nobody has registered. None ever stands in another's place, whichever of them a way back names. Whoever
 * has a version that the bank has withdrawn gets no further than to the new one.
 */
function beginning(screenId: string): string {
  if (isWithdrawn()) return 'InApp_Upgrade';
  if (isLoggedIn()) return ['Login', 'SignUp'].includes(screenId) ? 'LandingPage' : screenId;
  if (!['Login', 'LandingPage'].includes(screenId)) return screenId;
  return Qzr.addUser.UserList.length > 0 ? 'Login' : 'SignUp';
}

/** Opens a screen, unless the bank has switched it off. */
function launchScreen(wanted: string, animation: number | string = 0): void {
  const { data, app } = fernlight;
  const screenId = beginning(wanted);
  // Also when the screen is refused: back steps count on it.
  data.prevscrid = shownScreen() || screenId;
  if (isBlocked(screenId)) {
    endBusy();
    app.common.displayblockmsg(screenId);
    return;
  }
  // No page will come that ends what the caller has begun; the customer reads so.
  if (fernlight.util.getLayout(screenId) && mayOpen(screenId)) {
    endPage(screenId);
    noteOpening(data.prevscrid, screenId, Number(animation) === 10);
  } else endBusy();
  if (isIOS()) setIOSAppKeyBoardHeightAuto();
  openScreen(screenId, isIOS() ? 9 : animation);
}

publish(fernlight.util, { launchScreen });
