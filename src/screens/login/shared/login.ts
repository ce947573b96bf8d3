import type { UserId } from '../../../bank/ids.ts';
import type { LoginOutcome, LoginReply } from '../../../bank/session.ts';
import { findFunction } from '../../../runtime/hooks.ts';
import { loadShared } from '../../../runtime/loader/scripts.ts';
import { watchScreen } from '../../../runtime/loader/watch.ts';
import { isFromEndedSession, sessionMark } from '../../../runtime/server/mark.ts';
import { reportStep } from '../../../shell/analytics.ts';
import { endBusy, startBusy } from '../../../shell/busy.ts';
import { explainRefusedPin } from '../../../shell/credentials/failures.ts';
import { type LoginProof, requestLogin } from '../../../shell/credentials/requestLogin.ts';
import { redirectAppToStore } from '../../../shell/device/appVersion.ts';
import { checkForWatchers } from '../../../shell/device/deviceSafety.ts';
import { openScreen } from '../../../shell/navigation/screens.ts';
import { openPendingDeepLink, tellPortalOfLogin } from '../../../shell/partners/shoppingModule.ts';
import { tell } from '../../../shell/question.ts';
import {
  askToRegisterAgain,
  fetchPreferences,
  insistOnKyc,
  waitingStart,
} from '../../../shell/session/afterLogin.ts';
import { logOutForGood } from '../../../shell/session/logout.ts';
import { activeUserIndex } from '../../../shell/users/activeUser.ts';
import { contactPayment } from '../../../shell/users/contactPayment.ts';
import { countLoginFail, loginFails, mostFails } from '../../../shell/users/loginRecords.ts';
import { askToEnrolAgain, countBiometricFail, notRecognised } from './biometricLogin.ts';
import { learnBiometrics } from './enrolment.ts';
import { offerNewRegistration, registrationText } from './gate.ts';
import { beginSession } from './newSession.ts';
import { emptyLoginPin } from './pinEntry.ts';
import { keepVoiceFails, showVoiceLimit } from './voiceLogin.ts';

/* A login, from the customer's proof to the first screen of the session. */

/** Logs in the user of a card. */
export async function logIn(card: number, proof: LoginProof): Promise<void> {
  const { custId, usrImg } = Qzr.addUser.UserList[card];
  startBusy();
  const outcome = await requestLogin(custId, proof);
  if (outcome?.is === 'granted') return enter(outcome.reply, usrImg, proof);

  endBusy();
  // A remedy such as unlocking the PIN applies to the user on the selected card.
  if (myQZRSwiper1 && activeUserIndex() >= 0) myQZRSwiper1.slideTo(card);
  if (outcome?.is === 'unrecognised' && (await countBiometricFail())) return logIn(card, proof);
  return explainFailedLogin(outcome, custId, proof === 'biometrics');
}

/** Takes the customer from a granted login to the first screen. */
export async function enter(reply: LoginReply, picture: string, proof: LoginProof): Promise<void> {
  reportContactPayment('success');
  // If the session can't begin, the screen stays, and the entry must be empty for the next try.
  emptyLoginPin();
  // The new session may open any screen.
  await loadShared();
  if (!beginSession(reply, picture)) return leaveWithoutAccounts();
  const session = sessionMark();
  const isRecognised = activeUserIndex() !== 0 || (await learnBiometrics(proof));
  // The phone may ask for longer than a session lasts.
  if (isFromEndedSession(session)) return undefined;
  if (isRecognised) await tellPartner();
  // Not awaited: this function still holds the PIN.
  return goOn(reply.DigitalConsentEnable === 'Y');
}

async function leaveWithoutAccounts(): Promise<void> {
  endBusy();
  await tell('PLQ-INFO-001', 'No active accounts available.');
  logOutForGood();
}

async function tellPartner(): Promise<void> {
  tellPortalOfLogin(true);
  if (openPendingDeepLink()) await new Promise((resolve) => setTimeout(resolve, 100));
}

async function goOn(owesConsent: boolean): Promise<void> {
  const asksForConsent = owesConsent && findFunction('common.getDSPConsenetData');
  // The consent's own screen continues the login.
  if (asksForConsent && (await asksForConsent())) return;
  await openFirstScreen();
}

/**
 * Fetches the preferences while the phone still looks for apps that could watch the screen. If it finds any, the warning's
 * own screen continues the login.
 */
export async function openFirstScreen(isUnwatched = checkForWatchers()): Promise<void> {
  // The customer must not begin anything on the screen behind it.
  startBusy();
  if (!(await fetchPreferences()) || !(await isUnwatched)) return;
  endBusy();
  if (waitingStart() && (await askToRegisterAgain())) return;
  else if (Qzr.mandateREKYC.isReKycMandatory === 'Y') await insistOnKyc(openStart);
  else await openStart();
}

/** Goes on with what started the session. The dashboard opens if there is nothing, or if it can't go on. */
async function openStart(): Promise<void> {
  const hasLeft = watchScreen();
  await waitingStart()?.goOn();
  if (hasLeft()) globalThis.InLandingCrossed = true;
  else openScreen('LandingPage');
}

/** Tells the customer why they aren't logged in, and offers what helps. */
export async function explainFailedLogin(
  outcome: LoginOutcome | undefined,
  customerId: UserId,
  isByBiometrics = false,
): Promise<void> {
  emptyLoginPin();
  if (outcome?.is === 'refused') {
    reportContactPayment('failure');
    await explainRefusal(outcome.reply, customerId, isByBiometrics);
  } else if (outcome?.is === 'outdated') {
    if (outcome.appstoreUrl) Qzr.app.appstoreUrl = outcome.appstoreUrl;
    await tell('PLQ-INFO-001', 'Please upgrade the app to proceed further');
    await redirectAppToStore();
  } else if (outcome?.is === 'failed') await tell(...outcome.notice);
}

async function explainRefusal(reply: LoginReply, customerId: UserId, isByBiometrics: boolean): Promise<void> {
  const refusal = reply.loginResponse;
  if (refusal?.status !== 'false') return tell('QZR-LOGIN-TECH');
  // If the bank doesn't mention the SIMs, the likelier reason to refuse a finger is a changed PIN.
  const isUnclear = isByBiometrics && reply.ANDROIDSUBSCRIPTIONIDCHECKFLAG === 'NA';
  const text = isUnclear ? undefined : registrationText(reply);
  if (text) return offerNewRegistration(reply, text, customerId);
  if (isByBiometrics) return askToEnrolAgain();

  // A refused PIN counts against the voice too, so that guessing PINs leaves no further tries by voice.
  const isAtLimit = loginFails('voice') >= mostFails;
  countLoginFail('voice');
  if (!refusal.voiceRes) {
    await explainRefusedPin('loginPin', refusal);
    // For the next try.
    document.getElementById('loginPin_1')?.focus();
  } else if (isAtLimit) {
    await tell('PLQ-ERROR', notRecognised('voice'));
    showVoiceLimit();
  } else {
    await tell('PLQ-ERROR', refusal.actErrorMsg);
    await keepVoiceFails();
  }
  return undefined;
}

/** A payment to a contact may have begun before the login. */
function reportContactPayment(outcome: 'success' | 'failure'): void {
  if (!contactPayment()) return;
  const event = `pre_login_paytocontact_loginpin_${outcome}`;
  reportStep(event);
}
