import { meant, statuses } from '../../../bank/answers.ts';
import type { UserId } from '../../../bank/ids.ts';
import {
  checkLoginPhone,
  type PhoneRegistration,
  type PhoneVerdict,
  type RegistrationText,
} from '../../../bank/login.ts';
import { watchScreen, whileHere } from '../../../runtime/loader/watch.ts';
import { literal } from '../../../runtime/messages.ts';
import { fernlight } from '../../../runtime/namespace.ts';
import { isLoggedIn } from '../../../runtime/server/mark.ts';
import { retrieve, store } from '../../../runtime/store.ts';
import { update } from '../../../runtime/update.ts';
import { endBusy, startBusy } from '../../../shell/busy.ts';
import { isIOS } from '../../../shell/device/device.ts';
import { findIosSims, listSims, simFault } from '../../../shell/device/sims.ts';
import { followPendingAction } from '../../../shell/links/following.ts';
import { ask, tell } from '../../../shell/question.ts';
import { callBank } from '../../../shell/requests/callBank.ts';
import { startIdleTimer } from '../../../shell/session/idleTimer.ts';
import { setUpLongSession } from '../../../shell/session/longSession.ts';
import { activeUser } from '../../../shell/users/activeUser.ts';
import { needsSim } from '../../../shell/users/userStore.ts';
import { emptyLoginPin } from './pinEntry.ts';
import { registerAgain } from './reRegistration.ts';

/*
 * Before a user of this phone can do anything, the bank checks that they may still use this phone and these SIMs. Its
 * reply opens or closes the gate that every action of the login screen passes through.
 */

interface Gate {
  /** The user of the last check. The bank's verdict on one user doesn't hold for another. */
  customerId: UserId;
  /** Why they may not go on, if they may not. Empty if the bank's last reply says why. */
  obstacle?: string;
  /** The phone, not the bank, is the obstacle. The customer may have fixed that by now. */
  isPhoneObstacle: boolean;
  isChecking: boolean;
  /** The first check of this visit has ended. */
  isChecked: boolean;
}

const unchecked = (): Gate => ({
  customerId: '',
  obstacle: undefined,
  isPhoneObstacle: false,
  isChecking: false,
  isChecked: false,
});

export const gate = unchecked();

export function resetGate(): void {
  update(gate, unchecked());
}

/** SIM data for the check, or why the check is impossible. */
type Sims = SimData | { obstacle: string };

interface SimData {
  simDtls?: unknown;
  losSimDtls?: unknown;
}

/**
 * Checks whether the selected user may go on. `cause` is "swiper" if the customer has selected another card: the bank
 * wants to know.
 */
export async function checkPhone(cause?: 'swiper'): Promise<void> {
  if (gate.isChecking) return;
  gate.isChecking = true;
  globalThis.isTimeoutexceed = '';
  globalThis.isTimeoutexceedCount = '';
  startBusy();
  const endWait = whileHere(endCheckWait);
  const customerId = userToCheck();
  if (customerId !== gate.customerId) gate.obstacle = undefined;
  gate.customerId = customerId;
  const sims = await findSimData(customerId).catch((): Sims => ({}));
  if ('obstacle' in sims) {
    endCheck();
    gate.obstacle = sims.obstacle;
    gate.isPhoneObstacle = true;
  } else {
    // The customer has fixed it, whether or not the bank's reply arrives.
    if (gate.isPhoneObstacle) gate.obstacle = undefined;
    gate.isPhoneObstacle = false;
    await askAboutPhone(customerId, sims, cause);
  }
  store('USERIDPN', '');
  if (followPendingAction() || gate.isPhoneObstacle || cause === 'swiper') endWait();
}

/** On a slow line, the customer may have logged in by then, or be deleting their profile to register again. */
export function endCheckWait(): void {
  if (!isLoggedIn() && retrieve('DELETE_PROFILE_FLOW') !== 'Y') endBusy();
}

async function askAboutPhone(userid: string, sims: SimData, cause?: string): Promise<void> {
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
  if (reply && userid === gate.customerId) await takeReply(reply);
}

function endCheck(): void {
  gate.isChecking = false;
  gate.isChecked = true;
}

/**
 * A customer may have logged out for an action that is still pending. The check is then about them, whichever card is
 * selected.
 */
function userToCheck(): string {
  return retrieve('USERIDPN') || (activeUser() ?? Qzr.addUser.UserList[0])?.custId || '';
}

async function findSimData(customerId: UserId): Promise<Sims> {
  const settings = isAppVersionCheckDone ? inAppUpgrade.AppDetailsRes : undefined;
  const simMissing = settings?.SIMNOTFOUNDALERT || simFault;
  if (isIOS()) {
    if (settings?.REGIOSSIMAVAILCHECKFLAG !== 'Y' || activeUser()?.isSubscription !== 'Y') return {};
    const losSimDtls = await findIosSims();
    if (!losSimDtls) return { obstacle: simMissing };
    gate.obstacle = undefined;
    return { losSimDtls };
  }
  if (settings?.ANDROIDSUBSCRIPTIONIDCHECKFLAG !== 'Y' || !(await needsSim(customerId))) return {};
  const { sims, refusal } = await listSims();
  if (sims.length > 0) return { simDtls: sims };
  emptyLoginPin();
  return { obstacle: refusal ?? simMissing };
}

async function takeReply(reply: PhoneVerdict): Promise<void> {
  Qzr.deRegCheckforLoginpin = reply;
  // On a slow line, the customer has logged in by now: the bank's limits hold for that session too.
  if (isLoggedIn()) {
    startIdleTimer();
    setUpLongSession();
  }
  if (meant(reply.status, statuses) === 'success')
    gate.obstacle = !isIOS() && registrationText(reply) ? '' : undefined;
  else if (reply.errorMessage) gate.obstacle = reply.errorMessage;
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
export async function explainObstacle(): Promise<void> {
  emptyLoginPin();
  // If the phone is the obstacle, the bank's last reply is out of date.
  const isOfBank = !isIOS() && !gate.isPhoneObstacle;
  const text = isOfBank ? registrationText(Qzr.deRegCheckforLoginpin) : undefined;
  if (text) await offerNewRegistration(Qzr.deRegCheckforLoginpin, text);
  else if (gate.obstacle) await tell('PLQ-INFO-001', gate.obstacle);
  else await tell('QZR-LOGIN-TECH');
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
  if (await ask(text, labels)) await registerAgain(customerId, reply.ANDRIODPROFILEDELETECONFALERT);
}

/** Checks again if the phone was the obstacle, or if another card was selected during the last check. */
export async function checkAgain(): Promise<void> {
  const user = activeUser();
  const isAboutAnother = gate.customerId !== '' && user !== undefined && user.custId !== gate.customerId;
  if (!gate.isPhoneObstacle && !isAboutAnother) return;
  // If a link opens another screen by then, the action must not run: no card is selected any more.
  await new Promise<void>((resolve) => void checkPhone().then(whileHere(resolve)));
  endBusy();
}

/** Runs an action of the login screen if the gate is open. Otherwise the customer reads why not. */
export async function throughGate(action: () => void): Promise<void> {
  await checkAgain();
  if (gate.obstacle === undefined) action();
  else await explainObstacle();
}
