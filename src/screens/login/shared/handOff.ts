import { findFunction } from '../../../runtime/hooks.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { isFromEndedSession, sessionMark } from '../../../runtime/server/mark.ts';
import { retrieve, store } from '../../../runtime/store.ts';
import { startBusy } from '../../../shell/busy.ts';
import { RemoteAlertCheck } from '../../../shell/deviceSafety.ts';
import { openPendingDeepLink } from '../../../shell/partners/shoppingModule.ts';
import { biometricKind, loginState } from '../../../shell/users/loginRecords.ts';
import { registerFPTBioCheck } from './enrolment.ts';

/** If the first user has agreed to log in without a PIN, the phone learns how before anything else. */
export async function checktouchIDflag(): Promise<void> {
  const isWaiting = loginState(biometricKind()) === 'Y';
  const session = sessionMark();
  const isHeard = !isWaiting || (await registerFPTBioCheck());
  // The phone may ask for longer than a session lasts.
  if (isFromEndedSession(session)) return;
  if (isHeard) launchAppLandingScreen();
  else FPTFailedLaunch();
}

/** Takes the customer from a successful login to the dashboard, past what must be settled first. */
export function launchAppLandingScreen(): void {
  const { common } = fernlight.app;
  common.setParentAppLoggedIn(true);
  if (openPendingDeepLink()) setTimeout(FPTFailedLaunch, 100);
  else FPTFailedLaunch();
}

/** The same, without telling the partner's pages. */
function FPTFailedLaunch(): void {
  const { data } = fernlight;
  store('LANDINGPAGEPREV', data.scrid);
  const askConsent = findFunction('common.getDSPConsenetData');
  if (retrieve('DigitalConsentEnable') === 'Y' && askConsent) {
    askConsent();
    startBusy();
  } else {
    RemoteAlertCheck();
  }
}

publish(fernlight.app, { Login: { checktouchIDflag, launchAppLandingScreen, FPTFailedLaunch } });
