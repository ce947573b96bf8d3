import { findFunction } from '../../../runtime/hooks';
import { fernlight } from '../../../runtime/namespace';
import { retrieve, store } from '../../../runtime/store';
import { startBusy } from '../../../shell/busy';
import { biometricKind, loginState } from '../../../shell/users/loginRecords';
import { registerFPTBioCheck } from './enrolment';
import { publishLogin } from './operations';

/** The first user may have agreed to log in without a PIN: then the phone learns how, before anything else. */
async function checktouchIDflag(): Promise<void> {
  const isWaiting = loginState(biometricKind()) === 'Y';
  if (!isWaiting || (await registerFPTBioCheck())) launchAppLandingScreen();
  else FPTFailedLaunch();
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
