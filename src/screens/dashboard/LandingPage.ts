import { checkReKyc } from '../../bank/dashboard.ts';
import { showPromotions } from '../../kit/promotions/row.ts';
import { openRating } from '../../kit/rating/rating.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { findFunction, guarded } from '../../runtime/hooks.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { setText } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { retrieve, store } from '../../runtime/store.ts';
import { allowScreenCapture } from '../../shell/device/screenCapture.ts';
import { reactWith } from '../../shell/navigation/reactions.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { openReKyc } from '../../shell/session/afterLogin.ts';
import { askToLogOut } from '../../shell/session/logout.ts';
import { setUpLongSession } from '../../shell/session/longSession.ts';
import { forgiveLoginFails } from '../../shell/users/loginRecords.ts';
import { paintReKycBanner } from '../kyc/shared/reKycReminder.ts';
import { waitingPayment } from '../upi/shared/launches.ts';
import { openAskedPayment } from '../upi/shared/requestedPayment.ts';
import { showAccounts } from './accountCards.ts';
import { closeCategory } from './menuEditor.ts';
import { arrangeTiles } from './menuGrids.ts';
import { offerBankMessage, showUnreadCount } from './notifications.ts';
import { loadSearch } from './search.ts';
import { followOrRemind } from './shared/postLogin.ts';

export * from './accountCards.ts';
export * from './menuEditor.ts';
export * from './menuGrids.ts';
export * from './notifications.ts';
export * from './search.ts';

export function load_LandingPage(): void {
  reactWith({ notificationCame: showUnreadCount, comeHome: closeCategory });
  // UPI forbids screenshots, and many ways lead here from it.
  allowScreenCapture();
  void loadSearch();
  greet();
  paintReKycBanner();
  guarded('rating', () => findFunction('Rate_us.hideandShow')?.());
  arrangeTiles();
  showAccounts();
  // The pictures load later, and must not push away what the customer is about to tap.
  showIf(Qzr.landingPromotion.length > 0, 'promo_row_main_div');
}

function greet(): void {
  const name = nameFormate(Qzr.custDetails.custName);
  setText('landing_welcometxt', name);
  setText('welcome_user_menu', name);
  const picture = document.getElementById('landing_userImage') as HTMLImageElement;
  if (Qzr.regn.usrImg) picture.src = Qzr.regn.usrImg;
  showIf(Boolean(Qzr.regn.usrImg), picture.id);
}

/** "ASHA RAO" as "Asha Rao". */
export function nameFormate(name: string): string {
  return name.toLowerCase().replace(/(^| )\S/g, (start) => start.toUpperCase());
}

/** The value of `ENFREKYC` until the bank says whether a KYC is due. */
const unknown = 'UNKNOWN';

export async function LandingPage_Shown(): Promise<void> {
  // A customer who is logging out is only asked for a rating.
  const isStaying = !logoutrateus;
  if (isStaying && ['Y', unknown].includes(retrieve('ENFREKYC') ?? '') && (await askAboutReKyc()))
    void openReKyc(ContinuousLandingPageLoad);
  else ContinuousLandingPageLoad();
}

/**
 * Only a clear reply of the bank keeps customers from the dashboard. Without one, they can use it, and the next visit
 * asks again.
 */
async function askAboutReKyc(): Promise<boolean> {
  const ReKyc = { RequestType: 'reKycEnquiry', appVersion: fernlight.plugin.getAppversion() } as const;
  const reply = await callBank(checkReKyc, { ReKyc }, { keepRequestKey: true, silent: true });
  const isDue = reply?.mandatoryReKyc === 'Y';
  store('ENFREKYC', isDue ? 'Y' : reply ? 'N' : unknown);
  return isDue;
}

export function ContinuousLandingPageLoad(): void {
  globalThis.InLandingCrossed = true;
  const isStaying = !logoutrateus;
  if (isStaying && waitingPayment()) void openAskedPayment();
  setUpLongSession();
  if (Qzr.preVoiceFetchList?.EnrollStatus === 'R') void forgiveLoginFails('voice');
  if (isStaying) offerBankMessage();
  askForRating();
  if (!isStaying) return;
  void followOrRemind();
  void showPromotions(Qzr.landingPromotion, 'LOGINPROMO');
}

function askForRating(): void {
  if (!isRateUs) return;
  globalThis.isRateUs = false;
  openRating();
}

export const backPressed = wayBack(() => askToLogOut());
