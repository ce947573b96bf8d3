import { bank } from '../../appconfig/bank.ts';
import { startCarousel } from '../../kit/carousel/slots.ts';
import { fillList } from '../../kit/list/list.ts';
import { showPromotionsAtLogin } from '../../kit/promotions/slides.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { guarded } from '../../runtime/hooks.ts';
import { loadShared } from '../../runtime/loader/scripts.ts';
import { watchScreen } from '../../runtime/loader/watch.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { store } from '../../runtime/store.ts';
import { startBusy } from '../../shell/busy.ts';
import { checkAppVersion } from '../../shell/device/appVersion.ts';
import { isIOS } from '../../shell/device/device.ts';
import { findOwnCountry } from '../../shell/device/deviceFacts.ts';
import { listenForLinks } from '../../shell/links/universalLinks.ts';
import { onLeaving } from '../../shell/navigation/leaving.ts';
import { reactWith } from '../../shell/navigation/reactions.ts';
import { back } from '../../shell/navigation/screens.ts';
import { ask } from '../../shell/question.ts';
import { resetForLogin } from '../../shell/session/end.ts';
import { nobodyLocked } from '../../shell/session/state.ts';
import { activeUserIndex } from '../../shell/users/activeUser.ts';
import { contactPayment } from '../../shell/users/contactPayment.ts';
import { isPrimary, type PhoneUser } from '../../shell/users/userStore.ts';
import { fetchServicesEarly } from '../dashboard/shared/searchMaster.ts';
import { waitingPayment } from '../upi/shared/launches.ts';
import { showLaunchedPayment } from '../upi/shared/requestedPayment.ts';
import { renewBiometrics, showBiometrics } from './shared/biometricLogin.ts';
import { renewExpiryNotices } from './shared/expiryNotice.ts';
import { openUnlockPanel, otp } from './shared/forgottenPin.ts';
import { checkAgain, checkPhone, endCheckWait, explainObstacle, gate, resetGate } from './shared/gate.ts';
import { logIn } from './shared/login.ts';
import { maskedCustomerId } from './shared/maskedId.ts';
import { emptyLoginPin } from './shared/pinEntry.ts';
import { showLoginOffers } from './shared/promotions.ts';
import { offerReRegistration } from './shared/reRegistration.ts';
import { askAboutVoice } from './shared/voiceLogin.ts';

export type UserCard = PhoneUser & { initial: string; maskedId: string; look: string };

export function load_Login(): void {
  resetForLogin();
  // An SMS can arrive before the reply in which the bank may switch this off.
  store('AUTOREADFUNCTION', bank.readsOtp);
  onLeaving(keepCard);
  resetGate();
  document.getElementById('scr_Login_main')?.classList.toggle('login-covered', isIOS());
  reactWith({ promotionsOver: showLoginOffers });
  paintUserCards(Qzr.addUser.UserList);
  startBusy();
  void renewBiometrics();
  void askAboutVoice();
  void waitForGate();
}

export function Login_Shown(): void {
  unlockNamedUser();
  // Without a network at the start, nobody has checked yet whether the version is too old.
  if (!isAppVersionCheckDone) void checkAppVersion();
  const { loginpromotionCompleted, promo1Arry } = Qzr.promotions;
  if (loginpromotionCompleted || promo1Arry?.length) void showPromotionsAtLogin();
  void guarded('new registration', offerReRegistration);
  listenForLinks();
  void loadShared();
  fetchRupeeSign();
}

/** The sign's font has a file of its own. If it came only with the dashboard, that would be laid out again. */
function fetchRupeeSign(): void {
  const { fontFamily } = getComputedStyle(document.body);
  // Without the file, the phone's own font has a sign.
  document.fonts.load(`1em ${fontFamily}`, '₹').catch(() => {});
}

/** Paints a card for each user of this phone. The first user can't be removed here. */
function paintUserCards(users: PhoneUser[]): void {
  const cards: UserCard[] = users.map((user, index) => ({
    ...user,
    look: index === 0 || isPrimary(user) ? 'fixed' : '',
    initial: [...user.nickName][0]?.toUpperCase() ?? '',
    maskedId: maskedCustomerId(user.custId),
  }));
  fillList('userLogin_list', cards);
  startCarousel('userLogin', '', firstCard());
}

/**
 * Returning customers find their own card selected, even after a session: a PIN counts against the user on the card.
 */
function keepCard(opening: string): void {
  if (opening !== 'Login') Qzr.unlock.sliderIndex = Math.max(0, activeUserIndex());
}

/** A payment or a locked PIN may concern another user than the first. */
function firstCard(): number {
  return contactPayment()?.user ?? (Number(Qzr.unlock.sliderIndex) || 0);
}

/** A screen that finds a PIN locked names its user here. */
function unlockNamedUser(): void {
  const { customerId, unlockType } = Qzr.unlock;
  Qzr.unlock = nobodyLocked();
  if (customerId) openUnlockPanel(unlockType);
}

/** The customer can act only after the bank has checked the phone, but doesn't wait for long. */
async function waitForGate(): Promise<void> {
  const hasLeft = watchScreen();
  // The check is about the selected user, whom the carousel knows.
  await waitUntil(() => isAppVersionCheckDone && activeUserIndex() >= 0, 5000);
  // The app may be too old, or the customer may be registering again.
  if (hasLeft()) return;
  void checkPhone();
  await waitUntil(() => gate.isChecked, 3000);
  if (!hasLeft()) endCheckWait();
  void findOwnCountry();
  void renewExpiryNotices();
  fetchServicesEarly();
}

async function waitUntil(isDone: () => boolean, longest: number): Promise<void> {
  const end = Date.now() + longest;
  while (!isDone() && Date.now() < end) await new Promise((resolve) => setTimeout(resolve, 10));
}

/** When another card is selected, empties the entry and asks the bank about that user. */
export function Login_SwiperSlideChange(carousel: typeof myQZRSwiper1): void {
  // The bank's offers slide too, even automatically.
  if (carousel !== myQZRSwiper1) return;
  emptyLoginPin();
  showBiometrics();
  void checkPhone('swiper');
  void renewExpiryNotices();
}

/** The sixth digit logs in. */
export async function SingleKeypad(entry: HTMLInputElement): Promise<void> {
  const pin = entry.value;
  await checkAgain();
  const maySignIn = gate.obstacle === undefined || Qzr.deRegCheckforLoginpin?.statusCode === '2';
  if (!maySignIn) return explainObstacle();
  (document.activeElement as HTMLElement | null)?.blur();
  return logIn(Math.max(activeUserIndex(), 0), { pin });
}

export { paintUserCards as loadUserLists };

export const { verify: RegnOtpval, resend: TOOtpRegen } = otp;

export const backPressed = wayBack(async () => {
  if (waitingPayment()) {
    showLaunchedPayment(back);
    return;
  }
  const labels = { yes: 'OK', no: 'Cancel' };
  if (await ask('Press OK to exit from QZR - Mavro App', labels)) fernlight.plugin.closeApplication();
});
