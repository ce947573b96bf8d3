import type { CredentialFailure } from '../../../bank/authorisation.ts';
import { proofRefusal, replacePin } from '../../../bank/registration.ts';
import { sendOnce } from '../../../kit/authorise/sendOnce.ts';
import { offerLogout } from '../../../kit/page/page.ts';
import { watchScreen } from '../../../runtime/loader/watch.ts';
import { fernlight } from '../../../runtime/namespace.ts';
import { hide } from '../../../runtime/page/visibility.ts';
import { expiredPin } from '../../../shell/credentials/failures.ts';
import { tellMaybeChanged } from '../../../shell/credentials/maybeChanged.ts';
import { isHeldByKyc } from '../../../shell/page.ts';
import { tell } from '../../../shell/question.ts';
import { openScreen, returnTo } from '../../../shell/screens.ts';
import { returnToProfile } from '../../../shell/users/profile.ts';

/*
 * The screens that change a PIN are for customers who are logged in, and for those who can't log in because their PIN
 * has expired.
 */

/** Customers always read that their PIN has changed, but only its own screen then opens the next one. */
let hasLeft = watchScreen();

export function startChange(): void {
  hasLeft = watchScreen();
  const { customerId } = expiredPin();
  if (customerId) {
    Qzr.custDetails.userId = customerId;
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
  const callId = expiredPin().customerId ? 'ExpiryPass' : 'UserRegistration';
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
  const { customerId, hasInterrupted } = expiredPin();
  if (isHeldByKyc()) openScreen('UpdatePersonalDetails_Dashboard');
  else if (customerId) returnTo('Login');
  else if (hasInterrupted) returnTo('LandingPage');
  else returnToProfile();
}
