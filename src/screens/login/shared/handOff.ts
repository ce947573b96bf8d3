import { findFunction } from '../../../runtime/hooks';
import { fernlight } from '../../../runtime/namespace';
import { retrieve, store } from '../../../runtime/store';
import { startBusy } from '../../../shell/busy';
import { biometricKind } from '../../../shell/users/loginRecords';
import { publishLogin } from './operations';

/** The first user may have agreed to log in without a PIN: then the phone learns how, before anything else. */
function checktouchIDflag(): void {
  const { FaceIDList, FPTList } = Qzr.addUser;
  const state = biometricKind() === 'face' ? FaceIDList[0]?.FACEID : FPTList[0]?.TouchID;
  const enrol = findFunction('Login.registerFPTBioCheck');
  if (state === 'Y' && enrol) enrol();
  else launchAppLandingScreen();
}

/** Leads a granted login on, past what must be settled first, to the dashboard. */
function launchAppLandingScreen(): void {
  const { common } = fernlight.app;
  common.setParentAppLoggedIn(true);
  if (common.openPendingDeepLink()) setTimeout(FPTFailedLaunch, 100);
  else FPTFailedLaunch();
}

/** The same without a word to the partner's pages. */
function FPTFailedLaunch(): void {
  const { app, data } = fernlight;
  store('LANDINGPAGEPREV', data.scrid);
  const askConsent = findFunction('common.getDSPConsenetData');
  if (retrieve('DigitalConsentEnable') === 'Y' && askConsent) {
    askConsent();
    startBusy();
  } else {
    app.common.RemoteAlertCheck();
  }
}

publishLogin({ checktouchIDflag, launchAppLandingScreen, FPTFailedLaunch });
