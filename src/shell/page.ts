import { findFunction } from '../runtime/hooks.ts';
import { fernlight, publish } from '../runtime/namespace.ts';
import { retrieve, store } from '../runtime/store.ts';
import { isBusy } from './busy.ts';
import { allowScreenCapture } from './device/screenCapture.ts';
import { armLongSession } from './session/longSession.ts';

/** Sets up a page. The loader calls it for each, before the screen's own hooks. */
function appUtilitiesInit(): void {
  if (document.getElementById('sidebar')) findFunction('initSwipeMenu')?.();
  armLongSession();
  store('TRANSACTIONUNIQUEID', '');
}

/** A scanner keeps the camera until it is told to stop. */
const stopScanner: Record<string, () => void> = {
  UPI_QRScanner: () => fernlight.app.upiQRscanner.stopQRScanner(),
  BQR_Scanner: () => fernlight.app.callStopBQRScanner(),
  Registration_QRScanner: () => fernlight.app.callStopQRScanner(),
};

/** Before a screen is left by a road that isn't its own. */
export function stopCurrentScanner(): void {
  stopScanner[fernlight.data.scrid]?.();
}

/** The header's home control. */
function gCommonHome(): void {
  const { app, data, util } = fernlight;
  allowScreenCapture();
  for (const key of [
    'backscr',
    'FROMSCANPAYMENU',
    'TRANSACTIONUNIQUEID',
    'DEMATFROMSERVICE',
    'MOBRECHBACK',
  ]) {
    store(key, '');
  }
  store('LANDINGPAGEPREV', data.scrid);
  globalThis.KYCPopShown = false;
  if (data.scrid === 'LandingPage') {
    app.ResetupdateUserPreferences?.();
  } else if (data.scrid in stopScanner) {
    stopCurrentScanner();
    util.launchScreen('LandingPage', 9);
  } else if (retrieve('ENFREKYC') === 'Y') {
    // A KYC that is due leaves no way past its screen.
    util.launchScreen(retrieve('QZR-AUTH-SCR-BACK'), 10);
  } else {
    util.launchScreen('LandingPage', 9);
  }
}

/** Whether a sheet or a question stands in front of the page. */
function checkModal(): boolean {
  return document.querySelector('dialog[open]') !== null;
}

/** Whether the back key may act. Closes the side menu on the way. */
function isAllowBackPressed(): boolean {
  if (checkModal() || isBusy() || fernlight.animation.isanimating) return false;
  findFunction('closeSideMenu')?.();
  return true;
}

/** Back to the login screen. */
function loginpage(): void {
  fernlight.util.launchScreen('Login', 9);
}

/** The customer agreed to log in: where, depends on whether the phone knows anybody. */
function routeLoginPage(agreed: boolean): void {
  const start = Qzr.addUser.UserList.length > 0 ? 'Login' : 'SignUp';
  if (agreed && fernlight.data.scrid !== start) fernlight.util.launchScreen(start, 10);
}

const app = {
  appUtilitiesInit,
  gCommonHome,
  checkModal,
  isAllowBackPressed,
  loginpage,
  routeLoginPage,
};
publish(fernlight.app, app);
type Published = typeof app;
declare module '../runtime/namespace.ts' {
  interface App extends Published {}
}
