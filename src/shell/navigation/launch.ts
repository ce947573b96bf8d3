import { openPage } from '../../runtime/loader/launch.ts';
import { mayOpen, shownScreen } from '../../runtime/loader/load.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { isLoggedIn } from '../../runtime/server/mark.ts';
import { isBlocked, tellBlocked } from '../availability/switches.ts';
import { endBusy } from '../busy.ts';
import { isWithdrawn } from '../device/appVersion.ts';
import { isIOS } from '../device/device.ts';
import { letKeyboardMovePage } from '../fields/keyboard.ts';
import { endPage } from './leaving.ts';
import { loginScreen } from './page.ts';
import { back, forward, isScreen } from './screens.ts';
import { isFinished, noteOpening } from './way.ts';

/**
 * The app has one start page: the dashboard for a logged-in customer, the login screen for others, and the first
 * screen if nobody has registered. If a way back names the wrong start page, the right one opens. Customers with a
 * version that the bank has withdrawn only get to the page that leads to the new one.
 */
function beginning(screenId: ScreenId): ScreenId {
  if (isWithdrawn()) return 'InApp_Upgrade';
  if (isLoggedIn()) return ['Login', 'SignUp'].includes(screenId) ? 'LandingPage' : screenId;
  if (!['Login', 'LandingPage'].includes(screenId)) return screenId;
  return loginScreen();
}

/** Opens a screen, unless the bank has switched it off. `given` is for that screen alone. */
function launchScreen(wanted: string, animation: number | string = 0, given?: unknown): void {
  const { data, util } = fernlight;
  // Containers, links and the bank may name one that the app doesn't have.
  if (!isScreen(wanted)) {
    endBusy();
    util.displayMessage('E-001');
    return;
  }
  const screenId = beginning(wanted);
  const isBack = Number(animation) === back;
  // Even if the screen is refused, as steps back count on it.
  data.prevscrid = shownScreen() || screenId;
  if (isBlocked(screenId)) {
    endBusy();
    tellBlocked(screenId);
    // An order must not stay there to be sent again.
    if (isBack && isFinished() && screenId !== 'LandingPage') launchScreen('LandingPage', animation);
    return;
  }
  // If no page comes to end what the caller has begun, the customer reads so.
  if (mayOpen(screenId)) {
    endPage(screenId);
    noteOpening(data.prevscrid, screenId, isBack, screenId === wanted ? given : undefined);
  } else endBusy();
  if (isIOS()) letKeyboardMovePage();
  openPage(screenId, isIOS() ? forward : animation);
}

publish(fernlight.util, { launchScreen, launch: (screenId: string): void => launchScreen(screenId) });
declare module '../../runtime/namespace.ts' {
  interface Util {
    launchScreen(screenId: ScreenId, animation?: number | string, given?: unknown): void;
    /** The same for a name from outside. */
    launch(screenId: string): void;
  }
}
