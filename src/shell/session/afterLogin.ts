import { type Arrangement, fetchArrangement, resetArrangement } from '../../bank/dashboard.ts';
import { watchScreen } from '../../runtime/loader/watch.ts';
import { literal } from '../../runtime/messages.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { retrieve, store } from '../../runtime/store.ts';
import { reportStep } from '../analytics.ts';
import { isBlocked, whyBlocked } from '../blockList.ts';
import { endBusy, startBusy } from '../busy.ts';
import { callBank } from '../callBank.ts';
import { ask, tell } from '../question.ts';
import { openScreen, returnTo } from '../screens.ts';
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

/** The preferences come while it is still open whether the customer may go on to his first screen. */
async function callUserPreferences(mayGoOn: boolean | Promise<boolean> = true): Promise<void> {
  let hasNone = false;
  const noRecords = () => {
    hasNone = true;
  };
  const options = { paint: true, more: true };
  let preferences = await callBank(fetchArrangement, arrangementOf('FETCH'), { ...options, noRecords });
  // He gets the bank's own.
  if (hasNone) preferences = await callBank(resetArrangement, arrangementOf('RESET'), options);
  if (!(await mayGoOn)) return;
  endBusy();
  if (!preferences) {
    // The dashboard has nothing to show without them.
    fernlight.app.timeoutlaunchscreen();
    return;
  }
  Qzr.landingPromotion = preferences.loginPromotion?.displayPromoRes ?? [];
  globalThis.QzrNewuserPreferencesArr = preferences;
  if (waitingStart() && (await wantsToRegisterAgain())) return;
  initiateReKYCOrContinueExistingProcess();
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

/** The dashboard makes this offer itself; a session that passes it by gets it here. Answers whether he logs out. */
export async function wantsToRegisterAgain(): Promise<boolean> {
  const notice = retrieve('AndroidreRegisterPriorAlert');
  if (!notice) return false;
  const labels = { yes: literal('LIT_RE_REGISTER'), no: literal('LIT_NOT_NOW') };
  const agrees = await ask(notice, labels);
  // Not before: a link may have taken him away from it.
  store('AndroidreRegisterPriorAlert', '');
  if (!agrees) return false;
  store('MAVRO_REREGISTER_NOW', 'Y');
  store('MAVRO_REREGISTER_USERID', Qzr.custDetails.userId);
  logOutForGood();
  return true;
}

/** What a customer reads first who is held by a KYC that is due: he can go on with it, or log out. */
async function checkReregisterAlert(): Promise<void> {
  if (await wantsToRegisterAgain()) return;
  const message = retrieve('reKycMandatoryMessage');
  if (!message) return;
  const goesOn = await ask(message, { yes: literal('LIT_PROCEED'), no: literal('LIT_LOGOUT') });
  const event = `mandate_rekyc_${goesOn ? 'proceed' : 'logout'}_click`;
  reportStep(event);
  if (goesOn) store('reKycMandatoryMessage', '');
  else fernlight.app.logOutOfKyc();
}

/**
 * The customer has renewed his KYC, or asked for a change that will. Nothing holds him any longer, but until a clerk has
 * seen to it he may still confirm the rest of his details.
 */
export function endReKyc(): void {
  for (const key of ['ENFREKYC', 'reKycMandatoryMessage', 'isReKycDateReached']) store(key, '');
  for (const key of ['isReKycMandatory', 'REKYC_VIEW']) store(key, 'N');
  Qzr.mandateREKYC = {};
}

/** A KYC that is due comes before everything else. */
function initiateReKYCOrContinueExistingProcess(): void {
  if (Qzr.mandateREKYC?.isReKycMandatory !== 'Y') {
    void handleNormalFlow();
    return;
  }
  store('ENFREKYC', 'Y');
  store('REKYC_VIEW', 'N');
  startBusy();
  void openReKyc(handleNormalFlow);
}

const canOpen = (screen: string) => Boolean(fernlight.util.getLayout(screen)) && !isBlocked(screen);

const details = 'UpdatePersonalDetails_Dashboard';

/**
 * By Aadhaar where the bank has the number, else by the customer's own details. Who must renew it is led there too
 * when the first fails. When neither can begin he isn't locked out: `otherwise` leads him on. Whoever has asked for it
 * himself reads why not.
 */
export async function openReKyc(
  otherwise: () => void = () => void tell('PLQ-INFORMATION', whyBlocked(details)),
): Promise<void> {
  const { app } = fernlight;
  const isDigital = Qzr.custDetails.aadhaarNumber && canOpen('Digital_ReKYC');
  if (isDigital && ((await app.Digital_RekycInitCall()) || retrieve('ENFREKYC') !== 'Y')) return;
  if (canOpen(details)) {
    returnTo(details);
    return;
  }
  store('ENFREKYC', 'N');
  store('REKYC_VIEW', '');
  endBusy();
  otherwise();
}

/** Goes on with what had started the session. The dashboard opens when there is nothing, or it can't go on. */
async function handleNormalFlow(): Promise<void> {
  const hasLeft = watchScreen();
  await waitingStart()?.goOn();
  if (hasLeft()) globalThis.InLandingCrossed = true;
  else openScreen('LandingPage');
}

const app = {
  callUserPreferences,
  initiateReKYCOrContinueExistingProcess,
  handleNormalFlow,
  checkReregisterAlert,
};
publish(fernlight.app, app);
type Published = typeof app;
declare module '../../runtime/namespace.ts' {
  interface App extends Published {}
}
