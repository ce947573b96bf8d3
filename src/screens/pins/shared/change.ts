import type { CredentialFailure } from '../../../bank/authorisation.ts';
import { proofRefusal, replacePin } from '../../../bank/registration.ts';
import { sendOnce } from '../../../kit/authorise/sendOnce.ts';
import { offerLogout } from '../../../kit/page/page.ts';
import { watchScreen } from '../../../runtime/loader/watch.ts';
import { fernlight } from '../../../runtime/namespace.ts';
import { hide } from '../../../runtime/page/visibility.ts';
import { tellMaybeChanged } from '../../../shell/credentials/maybeChanged.ts';
import { isHeldByKyc } from '../../../shell/page.ts';
import { tell } from '../../../shell/question.ts';
import { openScreen, returnTo } from '../../../shell/screens.ts';
import { returnToProfile } from '../../../shell/users/profile.ts';

/*
 * The screens that change a PIN are for customers who are logged in, and for those who can't log in because their PIN
 * has expired: `Qzr.passexp` says who they are.
 */

/** Whether the customer was doing something else when their MPIN turned out to have expired. */
let hasInterrupted = false;

/** Customers always read that their PIN has changed, but only its own screen then opens the next one. */
let hasLeft = watchScreen();

export function startChange(): void {
  const { passexp, custDetails } = Qzr;
  hasLeft = watchScreen();
  hasInterrupted = passexp.isCommonNav === true;
  passexp.isCommonNav = false;
  if (passexp.ispassexp) {
    custDetails.userId = passexp.customerId ?? '';
    hide('HomeButton');
  }
  offerLogout();
}

interface Change {
  functionId: 'CHANGETPIN' | 'CHANGEPASS';
  explain(refusal: CredentialFailure, refresh: string): void;
}

/** Replaces the old PIN at the bank. Returns whether the bank has accepted the new one. */
export async function changePin(
  { functionId, explain }: Change,
  oldTpin: string,
  newTpin: string,
): Promise<boolean> {
  const { refreshCredentials } = fernlight.app;
  const userRegnReq = {
    userID: Qzr.custDetails.userId,
    newTpin,
    oldTpin,
    functionId,
    isRetailUser: 'N',
  } as const;
  const callId = Qzr.passexp.ispassexp ? 'ExpiryPass' : 'UserRegistration';
  const sent = await sendOnce(replacePin, { userRegnReq }, { callId, paint: true });
  refreshCredentials();
  if (sent && !sent.reply) await tellMaybeChanged();
  if (!sent?.reply) return false;
  const answer = sent.reply.userRegnRes?.loginResponse;
  if (answer?.status === 'true') return true;
  // The steps after a wrong or locked PIN don't suit a customer who has left the page.
  if (answer?.status === 'false' && !hasLeft()) explain(answer, 'refreshCredentials');
  else await tell('PLQ-ERROR-001', proofRefusal(sent.reply));
  return false;
}

/** Returns to where the customer came from. After changing an expired PIN, they log in. */
export function leaveChange(): void {
  if (hasLeft()) return;
  if (isHeldByKyc()) openScreen('UpdatePersonalDetails_Dashboard');
  else if (Qzr.passexp.ispassexp) returnTo('Login');
  else if (hasInterrupted) returnTo('LandingPage');
  else returnToProfile();
}
