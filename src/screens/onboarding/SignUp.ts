import { bank } from '../../appconfig/bank.ts';
import { showPromotionsAtStart } from '../../kit/promotions/slides.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { loadShared } from '../../runtime/loader/scripts.ts';
import { watchScreen } from '../../runtime/loader/watch.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { revealApp } from '../../runtime/reveal.ts';
import { openWay } from '../../runtime/server/firstCall.ts';
import { retrieve, store } from '../../runtime/store.ts';
import { reportStep } from '../../shell/analytics.ts';
import { isBlocked } from '../../shell/availability/switches.ts';
import { endBusy, startBusy } from '../../shell/busy.ts';
import { ownEvents } from '../../shell/device/appSwitch.ts';
import { checkAppVersion } from '../../shell/device/appVersion.ts';
import { followPendingAction } from '../../shell/links/following.ts';
import { startNotification } from '../../shell/links/pushNotifications.ts';
import { listenForLinks } from '../../shell/links/universalLinks.ts';
import { openScreen } from '../../shell/navigation/screens.ts';
import {
  readPortalNotification,
  startModule,
  tellPortalOfLogin,
} from '../../shell/partners/shoppingModule.ts';
import { openWebAddress } from '../../shell/partners/webPages.ts';
import { ask } from '../../shell/question.ts';
import { resetForLogin } from '../../shell/session/end.ts';
import { askForBiometrics } from '../../shell/users/registration.ts';
import { openTollTags } from '../tollTags/shared/entryBeforeLogin.ts';
import { showFirstOffers } from './shared/promotions.ts';
import { showsMaintenancePage, withinPatience } from './shared/serverChecks.ts';
import { loadStoredUsers, openForStoredUsers } from './shared/storedUsers.ts';

let biometricsAreKnown: Promise<void>;

export function load_SignUp(): void {
  resetForLogin();
  tellPortalOfLogin(false);
  void readPortalNotification();
  biometricsAreKnown = askForBiometrics();
  startBusy();
}

export async function SignUp_Shown(): Promise<void> {
  const hasLeft = watchScreen();
  // The first request needs this, and the way to the bank is long on a slow line.
  if (fernlight.server.appSecToken !== 'Y') void openWay();
  if (await showsMaintenancePage()) {
    endBusy();
    return;
  }
  prepareStart();
  void checkAppVersion();
  if (retrieve('DELETE_PROFILE_FLOW') === 'Y') {
    LaunchLogin();
    // While registrations are closed, the customer stays on this page.
    if (!isBlocked('RegisterNew')) return;
  }
  const usersAreRead = readPhone();
  await showFirstOffers();
  // Registered customers shouldn't see the first screen's offers, so this may take longer.
  await withinPatience(usersAreRead, 8000);
  // The app-version check may have brought offers by now.
  await showPromotionsAtStart();
  // An outdated version ends on the screen that says so. A link may have opened another screen, too.
  if (hasLeft() || openForStoredUsers()) return;
  // If the database is late, its users still get to their login. If it never answers, nobody waits.
  void usersAreRead.then(() => hasLeft() || openForStoredUsers());
  Qzr.app.islaunched = true;
  document.getElementById('signup_options')?.classList.remove('viewhidden');
  endBusy();
  revealApp();
  listenForLinks();
  followPendingAction();
  void loadShared();
}

/** Reads the users of this phone and how they log in, which depends on the phone's biometrics. */
async function readPhone(): Promise<void> {
  await withinPatience(biometricsAreKnown);
  await loadStoredUsers();
}

function prepareStart(): void {
  startModule();
  store('AUTOREADFUNCTION', 'Y');
  startNotification();
  store('USERID', '');
  fernlight.plugin.controlEvent(ownEvents);
}

/** Registers the first customer of this phone. */
export function LaunchLogin(): void {
  const { data } = fernlight;
  if (data.scrid === 'RegisterNew') return;
  store('DELETE_PROFILE_FLOW', '');
  reportStep('signup_mob_reg_click');
  openScreen('RegisterNew');
}

export function openTollTagsBeforeLogin(): void {
  void openTollTags('signup_fastag_click');
}

export function openPrivacyPage(): void {
  openWebAddress(bank.privacyPage);
}

export { showFirstOffers as promotionCall };

export const backPressed = wayBack(async () => {
  if (await ask('Press OK to exit from QZR - Mavro App', { yes: 'OK', no: 'Cancel' }))
    fernlight.plugin.closeApplication();
});
