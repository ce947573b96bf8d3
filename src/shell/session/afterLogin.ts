import { type Arrangement, fetchArrangement, resetArrangement } from '../../bank/dashboard.ts';
import { watchScreen } from '../../runtime/loader/watch.ts';
import { literal } from '../../runtime/messages.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { retrieve, store } from '../../runtime/store.ts';
import { reportStep } from '../analytics.ts';
import { isBlocked, whyBlocked } from '../blockList.ts';
import { endBusy, startBusy } from '../busy.ts';
import { callBank } from '../callBank.ts';
import { isUnwatched } from '../deviceSafety.ts';
import { Digital_RekycInitCall } from '../documents/digitalReKyc.ts';
import { isHeldByKyc } from '../page.ts';
import { ask, tell } from '../question.ts';
import { openScreen, returnTo } from '../screens.ts';
import { timeoutlaunchscreen } from './end.ts';
import { logOutForGood } from './logout.ts';
import { belongsTo } from './owners.ts';
import { waitingStart } from './starts.ts';

/*
 * Takes a new session to its first screen: the customer's preferences, the offer to register the phone
 * again, a KYC that is due, and then what had started the session.
 */

declare global {
  /** The customer's menu preferences and promotions, as the bank gave them. */
  var QzrNewuserPreferencesArr: Partial<Arrangement>;
}
belongsTo('customer', { globals: () => ({ QzrNewuserPreferencesArr: {} }) });

/**
 * Opens the first screen of a session: what had started the session, unless the KYC is overdue, or the dashboard. The
 * preferences are fetched before it is clear whether the customer may go on to it.
 */
export async function openFirstScreen(mayGoOn = isUnwatched()): Promise<void> {
  // The customer must not begin anything on the screen behind it.
  startBusy();
  const preferences = await fetchPreferences();
  if (!(await mayGoOn)) return;
  endBusy();
  if (!preferences) {
    // The dashboard has nothing to show without them.
    timeoutlaunchscreen();
    return;
  }
  Qzr.landingPromotion = preferences.loginPromotion?.displayPromoRes ?? [];
  globalThis.QzrNewuserPreferencesArr = preferences;
  if (waitingStart() && (await wantsToRegisterAgain())) return;
  if (Qzr.mandateREKYC?.isReKycMandatory === 'Y') await renewKyc();
  else await openStart();
}

async function fetchPreferences(): Promise<Arrangement | undefined> {
  let hasNone = false;
  const noRecords = () => {
    hasNone = true;
  };
  const options = { paint: true, more: true };
  const preferences = await callBank(fetchArrangement, arrangementOf('FETCH'), { ...options, noRecords });
  // The customer gets the bank's own arrangement.
  return hasNone ? callBank(resetArrangement, arrangementOf('RESET'), options) : preferences;
}

/** What the bank is asked about the dashboard: `change` is the category that the customer has changed. */
export function arrangementOf(Type: 'FETCH' | 'RESET' | 'UPDATE', change: object = {}) {
  return {
    appId: 'QZRLogin',
    custId: Qzr.custDetails.userId,
    appVersion: fernlight.plugin.getAppversion(),
    UserPreference: { Header: '', Type, DashboardDisplay: '', SeeMoreDisplay: '', ...change },
  } as const;
}

/**
 * The dashboard makes this offer itself. A session that skips the dashboard gets it here. Returns whether the
 * customer logs out.
 */
export async function wantsToRegisterAgain(): Promise<boolean> {
  const notice = retrieve('AndroidreRegisterPriorAlert');
  if (!notice || isBlocked('RegisterNew')) return false;
  const labels = { yes: literal('LIT_RE_REGISTER'), no: literal('LIT_NOT_NOW') };
  const agrees = await ask(notice, labels);
  // Not before: a link may have taken the customer away from it.
  store('AndroidreRegisterPriorAlert', '');
  if (!agrees) return false;
  store('MAVRO_REREGISTER_NOW', 'Y');
  store('MAVRO_REREGISTER_USERID', Qzr.custDetails.userId);
  logOutForGood();
  return true;
}

/** What customers read first if an overdue KYC holds them up: they can go on with it, or log out. */
export async function checkReregisterAlert(): Promise<void> {
  if (await wantsToRegisterAgain()) return;
  const message = retrieve('reKycMandatoryMessage');
  if (!message) return;
  const goesOn = await ask(message, { yes: literal('LIT_PROCEED'), no: literal('LIT_LOGOUT') });
  const event = `mandate_rekyc_${goesOn ? 'proceed' : 'logout'}_click`;
  reportStep(event);
  if (goesOn) store('reKycMandatoryMessage', '');
  else logOutForGood();
}

/**
 * The customer has renewed the KYC, or asked for a change that will. Nothing holds them up any longer, but until a
 * clerk has seen to it, they may still confirm the rest of their details.
 */
export function endReKyc(): void {
  for (const key of ['ENFREKYC', 'reKycMandatoryMessage', 'isReKycDateReached']) store(key, '');
  for (const key of ['isReKycMandatory', 'REKYC_VIEW']) store(key, 'N');
  Qzr.mandateREKYC = {};
}

/** An overdue KYC comes before everything else. */
function renewKyc(): Promise<void> {
  store('ENFREKYC', 'Y');
  store('REKYC_VIEW', 'N');
  startBusy();
  return openReKyc(openStart);
}

const canOpen = (screen: string) => Boolean(fernlight.util.getLayout(screen)) && !isBlocked(screen);

const details = 'UpdatePersonalDetails_Dashboard';

/**
 * Renews the KYC by Aadhaar if the bank has the number, otherwise by the customer's own details. If the first fails,
 * customers who must renew it are led to the second too. If neither can begin, they aren't locked out: `otherwise`
 * leads them on. Customers who asked for the renewal themselves read why it isn't possible.
 */
export async function openReKyc(
  otherwise: () => void = () => void tell('PLQ-INFORMATION', whyBlocked(details)),
): Promise<void> {
  const isDigital = Qzr.custDetails.aadhaarNumber && canOpen('Digital_ReKYC');
  if (isDigital && ((await Digital_RekycInitCall()) || !isHeldByKyc())) return;
  if (canOpen(details)) {
    returnTo(details);
    return;
  }
  store('ENFREKYC', 'N');
  store('REKYC_VIEW', '');
  endBusy();
  otherwise();
}

/** Goes on with what started the session. The dashboard opens if there is nothing, or if it can't go on. */
async function openStart(): Promise<void> {
  const hasLeft = watchScreen();
  await waitingStart()?.goOn();
  if (hasLeft()) globalThis.InLandingCrossed = true;
  else openScreen('LandingPage');
}

publish(fernlight.app, { openFirstScreen });
