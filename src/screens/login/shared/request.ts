import type { LoginReply } from '../../../bank/session.ts';
import { loadKit } from '../../../runtime/loader/scripts.ts';
import { fernlight, publish, publishGlobals } from '../../../runtime/namespace.ts';
import type { ServerCallback, ServerError } from '../../../runtime/server/request.ts';
import { retrieve, store } from '../../../runtime/store.ts';
import { reportStep } from '../../../shell/analytics.ts';
import { redirectAppToStore } from '../../../shell/appVersion.ts';
import { endBusy, startBusy } from '../../../shell/busy.ts';
import type { Notice } from '../../../shell/callBank.ts';
import { prepareQZRLoginCall } from '../../../shell/credentials/prepareLogin.ts';
import { tell } from '../../../shell/question.ts';
import { activeUserIndex } from '../../../shell/users/activeUser.ts';
import { countLoginFail, loginFails, mostFails } from '../../../shell/users/loginRecords.ts';
import { askToEnrolAgain, notRecognised, refuseBiometrics } from './biometricLogin.ts';
import { offerNewRegistration, registrationText } from './gate.ts';
import { initQZRLoginSuccessLaunch } from './newSession.ts';
import { forgetPin, refreshLoginCredentials } from './pinEntry.ts';
import { forgetVoice, keepVoiceFails, showVoiceLimit } from './voiceLogin.ts';

declare global {
  var lSelectedUserProfileImg: string;
}
publishGlobals({ lSelectedUserProfileImg: '' });

const technical = 'We are facing technical difficulty in serving you. Please try after some time.';

/** The card of the user who is logging in. */
let card = 0;

/** Logs in the user of a card by PIN, or with what the phone keeps for their finger or face. */
export function QzrLogin(pin: string, cardIndex: number | string, biometric?: 'Y'): void {
  const user = Qzr.addUser.UserList[cardIndex];
  globalThis.lSelectedUserProfileImg = user.usrImg;
  card = Number(cardIndex);
  startBusy();
  void prepareQZRLoginCall(user.custId, pin, QZRLoginCallback, biometric);
}

/** Reads the reply to every login: by PIN, finger, face or voice. */
const QZRLoginCallback: ServerCallback = (_callId, _interfaceId, status, errors, body) => {
  const [customerId, , , biometric] = retrieve('VYLRELOGINPARAMS') ?? [];
  store('VYLRELOGINPARAMS', []);
  forgetVoice();
  const verdict = body?.loginResponse?.status;
  if (status === 'success' && verdict === 'true') {
    reportContactPayment('success');
    // If the session can't begin, the screen stays, and the entry must be empty for the next try.
    refreshLoginCredentials();
    // The new session may open any screen.
    void loadKit().then(() => initQZRLoginSuccessLaunch(body));
    return;
  }
  if (status === 'success') reportContactPayment('failure');
  endBusy();
  // A remedy such as unlocking the PIN applies to the user on the selected card.
  if (myQZRSwiper1 && activeUserIndex() >= 0) myQZRSwiper1.slideTo(card);
  forgetPin();
  if (status === 'success' && verdict === 'false') refuse(body, biometric === 'Y', customerId);
  else if (status === 'success') void tell('QZR-LOGIN-TECH');
  else if (status === 'false' && body?.biometric?.result === 'FAILED') void refuseBiometrics();
  else if (status === 'APP_UPGRADE') readUpgrade(body);
  else if (errors[0]?.errorCode === 'PLQ-APPUPGRADE') void askForUpgrade();
  else if (status === 'failure') void tell(...failureNotice(errors));
  else if (status !== 'false') void tell('PLQ-NETWORKERROR');
};

QZRLoginCallback.unsent = () => {
  forgetVoice();
  forgetPin();
};

/** A payment to a contact may have begun before the login. */
function reportContactPayment(outcome: 'success' | 'failure'): void {
  const { clickedPrePayToContact, prePayToContact } = Qzr.PayToContacts;
  if (!clickedPrePayToContact || !prePayToContact) return;
  const event = `pre_login_paytocontact_loginpin_${outcome}`;
  reportStep(event);
}

function refuse(reply: LoginReply, byBiometrics: boolean, customerId?: string): void {
  // If the bank doesn't mention the SIMs, the likelier reason to refuse a finger is a changed PIN.
  const isUnclear = byBiometrics && reply.ANDROIDSUBSCRIPTIONIDCHECKFLAG === 'NA';
  const text = isUnclear ? undefined : registrationText(reply);
  if (text) void offerNewRegistration(reply, text, customerId);
  else if (byBiometrics) void askToEnrolAgain();
  else void refuseCredential(reply.loginResponse);
}

/** A refused PIN counts against the voice too, so that guessing PINs leaves no further tries by voice. */
async function refuseCredential(refusal: LoginReply['loginResponse']): Promise<void> {
  const isAtLimit = loginFails('voice') >= mostFails;
  countLoginFail('voice');
  if (!refusal.voiceRes) {
    await fernlight.app.common.loginPinFailureHandle(refusal, 'refreshLoginCredentials');
    // For the next try.
    document.getElementById('loginPin_1')?.focus();
  } else if (isAtLimit) {
    await tell('PLQ-ERROR', notRecognised('voice'));
    showVoiceLimit();
  } else {
    await tell('PLQ-ERROR', refusal.actErrorMsg);
    await keepVoiceFails();
  }
}

function readUpgrade({ AppDetailsRes }: LoginReply): void {
  if (AppDetailsRes?.result !== 'upgrade') {
    void tell('QZR-LOGIN-TECH');
    return;
  }
  Qzr.app.appstoreUrl = AppDetailsRes.appstoreUrl;
  void askForUpgrade();
}

async function askForUpgrade(): Promise<void> {
  await tell('PLQ-INFO-001', 'Please upgrade the app to proceed further');
  await redirectAppToStore();
}

/** What the bank's error codes mean at a login. */
const failures: Record<string, Notice> = {
  'VYL-FM-EX-017': ['VYL-FM-EX-017'],
  'VYL-DM-031': ['VYL-DM-031'],
  'VYL-DM-072': ['PLQ-ERROR', 'Session timed out. Kindly Re-launch the application'],
  'VYL-DM-060': ['PLQ-ERROR', 'Session timed out. Kindly Re-launch the application'],
  'VYL-DM-013': ['VYL-DM-013'],
  'VYL-DM-040': ['VYL-LOG-INVALID-001'],
  'VYL-SMS-EX-002': ['PLQ-ERROR', 'User is Inactive'],
};

const lockedUsers: Record<string, Notice> = {
  'User is either Locked or not active': ['VYL-DM-013'],
  'User is either Locked or Inactive. Please contact Administrator.': ['VYL-DM-USER-INACTIVEMB'],
};

function failureNotice([first]: ServerError[]): Notice {
  if (!first) return ['QZR-LOGIN-TECH'];
  const { errorCode, errorMessage = '' } = first;
  if (errorCode === 'VYL-DM-053') return ['PLQ-ERROR-001', errorMessage];
  if (errorCode === 'VYL-DM-054') return lockedUsers[errorMessage] ?? ['PLQ-ERROR-001', errorMessage];
  return failures[errorCode] ?? ['PLQ-ERROR', technical];
}

const app = { QzrLogin, QZRLoginCallback };
publish(fernlight.app, app);
type Published = typeof app;
declare module '../../../runtime/namespace.ts' {
  interface App extends Published {}
}
