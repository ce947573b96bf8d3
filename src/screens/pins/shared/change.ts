import type { CredentialFailure } from '../../../bank/authorisation.ts';
import { refusalOf, replacePin } from '../../../bank/registration.ts';
import { sendOnce } from '../../../kit/authorise/sendOnce.ts';
import { offerLogout } from '../../../kit/page/page.ts';
import { watchScreen } from '../../../runtime/loader/watch.ts';
import { fernlight } from '../../../runtime/namespace.ts';
import { hide } from '../../../runtime/page/visibility.ts';
import { retrieve } from '../../../runtime/store.ts';
import { tellMaybeChanged } from '../../../shell/credentials/maybeChanged.ts';
import { tell } from '../../../shell/question.ts';
import { openScreen, returnTo } from '../../../shell/screens.ts';
import { returnToProfile } from '../../../shell/users/profile.ts';

/*
 * The screens that change a PIN serve the customer who is logged in, and one whose expired PIN keeps him from
 * that: `Qzr.passexp` says who he is.
 */

/** The customer was on his way to something else when his MPIN turned out to have expired. */
let hasInterrupted = false;

/** He hears wherever he is that his PIN has changed, but only on its screen does it lead him on. */
let hasLeft = watchScreen();

export function startChange(): void {
  const { passexp, custDetails } = Qzr;
  hasLeft = watchScreen();
  hasInterrupted = passexp.isCommonNav === true;
  passexp.isCommonNav = false;
  if (passexp.ispassexp) {
    custDetails.userId = passexp.customerId;
    hide('HomeButton');
  }
  offerLogout();
}

interface Change {
  functionId: 'CHANGETPIN' | 'CHANGEPASS';
  explain(refusal: CredentialFailure, refresh: string): void;
}

/** Gives the bank a new PIN in the place of the old one. Answers whether it has taken it. */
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
  // What a wrong or locked PIN leads to is nothing for a customer who has gone on.
  if (answer?.status === 'false' && !hasLeft()) explain(answer, 'refreshCredentials');
  else await tell('PLQ-ERROR-001', refusalOf(sent.reply));
  return false;
}

/** Back to where the customer came from. The login screen ends the change of an expired PIN. */
export function leaveChange(): void {
  if (hasLeft()) return;
  if (retrieve('ENFREKYC') === 'Y') openScreen('UpdatePersonalDetails_Dashboard');
  else if (Qzr.passexp.ispassexp) returnTo('Login');
  else if (hasInterrupted) returnTo('LandingPage');
  else returnToProfile();
}
