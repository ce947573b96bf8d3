import { meant, statuses } from '../../../bank/answers.ts';
import {
  checkLoginPhone,
  type PhoneRegistration,
  type PhoneVerdict,
  type RegistrationText,
} from '../../../bank/login.ts';
import { askPhone } from '../../../bridge/askPhone.ts';
import { watchScreen, whileHere } from '../../../runtime/loader/watch.ts';
import { literal } from '../../../runtime/messages.ts';
import { fernlight, publish, publishGlobals } from '../../../runtime/namespace.ts';
import { isLoggedIn } from '../../../runtime/server/mark.ts';
import { retrieve, store } from '../../../runtime/store.ts';
import { endBusy, startBusy } from '../../../shell/busy.ts';
import { callBank, type Notice } from '../../../shell/callBank.ts';
import { SUBSCRIPTIONMSG } from '../../../shell/credentials/prepareLogin.ts';
import { findIosSims } from '../../../shell/device/sims.ts';
import { isIOS } from '../../../shell/device.ts';
import { followPendingAction } from '../../../shell/links/following.ts';
import { ask, tell } from '../../../shell/question.ts';
import { restartIdleTimer } from '../../../shell/session/idleTimer.ts';
import { setUpLongSession } from '../../../shell/session/longSession.ts';
import { activeUser } from '../../../shell/users/activeUser.ts';
import { needsSim } from '../../../shell/users/userStore.ts';
import { forgetPin } from './pinEntry.ts';
import { deleteAddedUser } from './removal.ts';
import { deletionQuestion } from './reRegistration.ts';

/*
 * Before a user of this phone can do anything, the bank checks that they may still use this phone and these SIMs. Its
 * reply opens or closes the gate that every action of the login screen passes through.
 */

declare global {
  /** "Allow", or why the customer may not go on. Empty if the bank's last reply says why. */
  var prelogin_deRegCheck: string;
  var isServerCallprelogindeRegCheckCallProgress: boolean;
  /** The first check of this visit has ended. */
  var isPreloginDeRegCheckCallDone: boolean;
}

const unchecked = {
  prelogin_deRegCheck: 'Allow',
  isServerCallprelogindeRegCheckCallProgress: false,
  isPreloginDeRegCheckCallDone: false,
};

/** The phone, not the bank, was the obstacle. The customer may have fixed that by now. */
let isObstructed = false;

/** The user of the last check. The bank's verdict on one user doesn't hold for another. */
let checkedUser = '';

export function openGate(): void {
  isObstructed = false;
  checkedUser = '';
  Object.assign(globalThis, unchecked);
}
publishGlobals(unchecked);

/** SIM data for the check, or why the check is impossible. */
type Sims = SimData | { obstacle: string };

interface SimData {
  simDtls?: unknown;
  losSimDtls?: unknown;
}

/** `cause` is "swiper" if the customer has selected another user's card. */
export async function prelogin_deRegCheckCall(cause?: 'swiper'): Promise<void> {
  if (isServerCallprelogindeRegCheckCallProgress) return;
  globalThis.isServerCallprelogindeRegCheckCallProgress = true;
  Object.assign(globalThis, { isTimeoutexceed: '', isTimeoutexceedCount: '' });
  startBusy();
  const endWait = whileHere(endCheckWait);
  store('VYLRELOGINPARAMS', []);
  const userid = userToCheck();
  if (userid !== checkedUser) globalThis.prelogin_deRegCheck = 'Allow';
  checkedUser = userid;
  const sims = await readSims(userid).catch((): Sims => ({}));
  const wasObstructed = isObstructed;
  isObstructed = 'obstacle' in sims;
  if ('obstacle' in sims) {
    endCheck();
    globalThis.prelogin_deRegCheck = sims.obstacle;
  } else {
    // The customer has fixed it, whether or not the bank's reply arrives.
    if (wasObstructed) globalThis.prelogin_deRegCheck = 'Allow';
    await askBank(userid, sims, cause);
  }
  store('USERIDPN', '');
  if (followPendingAction() || isObstructed || cause === 'swiper') endWait();
}

/** On a slow line, the customer may have logged in by then, or be deleting their profile to register again. */
export function endCheckWait(): void {
  if (!isLoggedIn() && retrieve('DELETE_PROFILE_FLOW') !== 'Y') endBusy();
}

async function askBank(userid: string, sims: SimData, cause?: string): Promise<void> {
  store('ANDROIDSUBSCRIPTIONSIMDTLS', sims.simDtls ?? '');
  const DeregisteredDevice = {
    actionType: 'prelogin_deRegCheck',
    make: '',
    modal: '',
    deviceId: '',
    userid,
  };
  const request = { ...(cause && { type: cause }), DeregisteredDevice, ...sims };
  const options = { callId: cause ?? '', background: true, anywhere: true };
  const hasLeft = watchScreen();
  const reply = await callBank(checkLoginPhone, request, options);
  // The login screen may have opened again, with a check of its own.
  if (!hasLeft()) endCheck();
  // That check may be about another user, and have its reply already.
  if (reply && userid === checkedUser) await takeReply(reply);
}

function endCheck(): void {
  globalThis.isServerCallprelogindeRegCheckCallProgress = false;
  globalThis.isPreloginDeRegCheckCallDone = true;
}

/**
 * A customer may have logged out for an action that is still pending. The check is then about them, whichever card is
 * selected.
 */
function userToCheck(): string {
  return retrieve('USERIDPN') || (activeUser() ?? Qzr.addUser.UserList[0])?.custId || '';
}

async function readSims(customerId: string): Promise<Sims> {
  const settings = isAppVersionCheckDone ? inAppUpgrade.AppDetailsRes : undefined;
  const simMissing = settings?.SIMNOTFOUNDALERT || SUBSCRIPTIONMSG.TECH_ERROR;
  if (isIOS()) {
    if (settings?.REGIOSSIMAVAILCHECKFLAG !== 'Y' || activeUser()?.isSubscription !== 'Y') return {};
    const losSimDtls = await findIosSims();
    if (!losSimDtls) return { obstacle: simMissing };
    globalThis.prelogin_deRegCheck = 'Allow';
    return { losSimDtls };
  }
  if (settings?.ANDROIDSUBSCRIPTIONIDCHECKFLAG !== 'Y' || !(await needsSim(customerId))) return {};
  const { reply } = await askPhone('getSubscriptionInfo', {});
  if (Array.isArray(reply) && reply.length > 0) return { simDtls: reply };
  forgetPin();
  const isRefused = !Array.isArray(reply) && reply.errorMessage?.toLowerCase() === 'permissiondenied';
  return { obstacle: isRefused ? SUBSCRIPTIONMSG.SIM_PERMISSION_DENIED : simMissing };
}

async function takeReply(reply: PhoneVerdict): Promise<void> {
  Qzr.deRegCheckforLoginpin = reply;
  store('IDLESESSIONTIMEOUT', reply.IdleSessionTimeout || '300');
  store('PRIORALERTIDLESESSIONTIMEOUT', reply.PriorAlertSessionTimeout || '240');
  // On a slow line, the customer has logged in by now: the bank's limits hold for that session too.
  if (isLoggedIn()) {
    restartIdleTimer();
    setUpLongSession();
  }
  if (meant(reply.status, statuses) === 'success')
    globalThis.prelogin_deRegCheck = !isIOS() && registrationText(reply) ? '' : 'Allow';
  else if (reply.errorMessage) globalThis.prelogin_deRegCheck = reply.errorMessage;
  else if (fernlight.data.scrid === 'Login') await tell('QZR-LOGIN-TECH');
}

/** Texts that lead to a new registration, by the bank's verdict on the SIMs and whether it insists on one. */
const registerAgainTexts: Record<string, RegistrationText> = {
  'N/N': 'ANDRIODSIMSUBSCRIPTIONIDCHECKALERT',
  'N/Y': 'ANDRIODENFORCEREREGISTERALERT',
  'Y/Y': 'ANDRIODENFORCEREREGISTERALERT',
  'NA/Y': 'ANDRIODENFORCEREREGISTERALERT',
};

/** Returns the name of the text that says why the phone must be registered again, or undefined if it needn't be. */
export function registrationText(reply: PhoneRegistration = {}): RegistrationText | undefined {
  return registerAgainTexts[`${reply.ANDROIDSUBSCRIPTIONIDCHECKFLAG}/${reply.ENFORCEREREGISTERFLAG}`];
}

/** Tells the customer why the gate is closed, and offers what the bank allows. */
export async function validateSubscriptionIdCheck(): Promise<void> {
  if (prelogin_deRegCheck === 'Allow') return;
  forgetPin();
  // If the phone is the obstacle, the bank's last reply is out of date.
  const field = isIOS() || isObstructed ? undefined : registrationText(Qzr.deRegCheckforLoginpin);
  if (!field) {
    const notice: Notice = prelogin_deRegCheck ? ['PLQ-INFO-001', prelogin_deRegCheck] : ['QZR-LOGIN-TECH'];
    await tell(...notice);
    return;
  }
  await offerNewRegistration(Qzr.deRegCheckforLoginpin, field);
}

/**
 * Asks twice, because the customer's profile is deleted before they can register again. The user is an argument: a
 * link may have opened another screen before the reply to a login.
 */
export async function offerNewRegistration(
  reply: PhoneRegistration | undefined,
  field: RegistrationText,
  customerId = activeUser()?.custId ?? '',
): Promise<void> {
  const text = reply?.[field];
  if (!text) {
    await tell('QZR-LOGIN-TECH');
    return;
  }
  const labels = { yes: literal('LIT_RE_REGISTER'), no: literal('LIT_OK') };
  if (!(await ask(text, labels))) return;
  const usual = { yes: literal('LIT_OK'), no: literal('LIT_CANCEL') };
  const question = reply.ANDRIODPROFILEDELETECONFALERT || deletionQuestion(customerId);
  userProfileHandler(await ask(question, usual), customerId);
}

function userProfileHandler(agreed: boolean, customerId = activeUser()?.custId ?? ''): void {
  forgetPin();
  if (!agreed) return;
  store('DELETE_PROFILE_FLOW', 'Y');
  void deleteAddedUser(customerId);
}

/** Checks again if the phone was the obstacle, or if another card was selected during the last check. */
export async function lookAgain(): Promise<void> {
  const user = activeUser();
  const isAboutAnother = checkedUser !== '' && user !== undefined && user.custId !== checkedUser;
  if (!isObstructed && !isAboutAnother) return;
  // If a link opens another screen by then, the action must not run: no card is selected any more.
  await new Promise<void>((resolve) => void prelogin_deRegCheckCall().then(whileHere(resolve)));
  endBusy();
}

/** Runs an action of the login screen if the gate is open. Otherwise the customer reads why not. */
export async function throughGate(action: () => void): Promise<void> {
  await lookAgain();
  if (prelogin_deRegCheck === 'Allow') action();
  else void validateSubscriptionIdCheck();
}

publish(fernlight.app, {
  Login: { prelogin_deRegCheckCall, validateSubscriptionIdCheck, userProfileHandler },
});
