import { type Arrangement, fetchArrangement, fetchBankArrangement } from '../../bank/dashboard.ts';
import { literal } from '../../runtime/messages.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { retrieve, store } from '../../runtime/store.ts';
import { reportStep } from '../analytics.ts';
import { isBlocked, whyBlocked } from '../availability/switches.ts';
import { endBusy, startBusy } from '../busy.ts';
import { openDigitalReKyc } from '../documents/digitalReKyc.ts';
import { isHeldByKyc } from '../navigation/page.ts';
import { ask, tell } from '../question.ts';
import { callBank } from '../requests/callBank.ts';
import { fetchRecords } from '../requests/fetchRecords.ts';
import { personalDetails } from '../users/profile.ts';
import { endAtLogin } from './end.ts';
import { logOutForGood } from './logout.ts';
import { belongsTo } from './owners.ts';

/* What a new session settles before its first screen opens: the login (`src/screens/login/shared/login.ts`) has the order. */

declare module '../../runtime/store.ts' {
  interface Stored {
    /** "Y" while an overdue KYC holds the customer up. "N" here hides the reminders of it. */
    ENFREKYC: string;
    REKYC_VIEW: string;
  }
}
declare global {
  /** The customer's menu preferences and promotions, as the bank gave them. */
  var QzrNewuserPreferencesArr: Partial<Arrangement>;
}
belongsTo('customer', { globals: () => ({ QzrNewuserPreferencesArr: {} }) });

/** What customers have begun before login, and want to finish before they see the dashboard. */
interface Start {
  isWaiting(): boolean;
  goOn(): Promise<void>;
}

const starts: Start[] = [];

export function offerStart(start: Start): void {
  starts.push(start);
}

export const waitingStart = (): Start | undefined => starts.find((start) => start.isWaiting());

/** Fetches the customer's preferences. Without them, the dashboard has nothing to show: the session ends. */
export async function fetchPreferences(): Promise<boolean> {
  const options = { more: true, afterFailure: endAtLogin };
  const own = await fetchRecords(fetchArrangement, arrangementOf('FETCH'), options);
  const hasNone = own !== undefined && !own.Status;
  // Customers without preferences get the bank's own arrangement.
  const preferences = hasNone ? await callBank(fetchBankArrangement, arrangementOf('RESET'), options) : own;
  Qzr.landingPromotion = preferences?.loginPromotion?.displayPromoRes ?? [];
  globalThis.QzrNewuserPreferencesArr = preferences ?? {};
  return preferences !== undefined;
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
export async function askToRegisterAgain(): Promise<boolean> {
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
export async function explainOverdueKyc(): Promise<void> {
  if (await askToRegisterAgain()) return;
  const message = retrieve('reKycMandatoryMessage');
  if (!message) return;
  const labels = { yes: literal('LIT_PROCEED'), no: literal('LIT_LOGOUT') };
  const goesOn = await ask(message, labels, undefined, { endsSession: true });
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
  for (const key of ['ENFREKYC', 'reKycMandatoryMessage', 'isReKycDateReached'] as const) store(key, '');
  store('REKYC_VIEW', 'N');
  Qzr.mandateREKYC = {};
}

/** Keeps the customer on the screens that renew the KYC until that is done. `otherwise` runs if neither can open. */
export function insistOnKyc(otherwise: () => void): Promise<void> {
  store('ENFREKYC', 'Y');
  store('REKYC_VIEW', 'N');
  startBusy();
  return openReKyc(otherwise);
}

/**
 * Renews the KYC by Aadhaar if the bank has the number, otherwise by the customer's own details. If the first fails,
 * customers who must renew it are led to the second too. If neither can begin, they aren't locked out: `otherwise`
 * leads them on. Customers who asked for the renewal themselves read why it isn't possible.
 */
export async function openReKyc(
  otherwise: () => void = () => void tell('PLQ-INFORMATION', whyBlocked(personalDetails.screen)),
  wanted?: 'renewal',
): Promise<void> {
  const isDigital = Qzr.custDetails.aadhaarNumber && !isBlocked('Digital_ReKYC');
  if (isDigital && ((await openDigitalReKyc()) || !isHeldByKyc())) return;
  if (!isBlocked(personalDetails.screen)) {
    personalDetails.open(wanted);
    return;
  }
  store('ENFREKYC', 'N');
  store('REKYC_VIEW', '');
  endBusy();
  otherwise();
}

publish(fernlight.app, { checkReregisterAlert: explainOverdueKyc });
