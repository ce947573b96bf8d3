import { proofRefusal, replacePin } from '../../../bank/registration.ts';
import type { ReplyOf } from '../../../bank/service.ts';
import { sendOnce } from '../../../kit/authorise/sendOnce.ts';
import { offerLogout } from '../../../kit/page/page.ts';
import { leaveTo } from '../../../kit/views/wayOut.ts';
import { watchScreen } from '../../../runtime/loader/watch.ts';
import { fernlight } from '../../../runtime/namespace.ts';
import { hide } from '../../../runtime/page/visibility.ts';
import { store } from '../../../runtime/store.ts';
import { expiredPin, explainRefusedPin } from '../../../shell/credentials/failures.ts';
import type { Credential } from '../../../shell/credentials/failureTable.ts';
import { isHeldByKyc } from '../../../shell/navigation/page.ts';
import { openScreen, returnTo } from '../../../shell/navigation/screens.ts';
import { tell } from '../../../shell/question.ts';
import { returnToProfile } from '../../../shell/users/profile.ts';
import { tellMaybeChanged } from './maybeChanged.ts';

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

const functionIds = { mpin: 'CHANGETPIN', loginPin: 'CHANGEPASS' } as const;

/** Replaces the old PIN at the bank. `changed` runs once the bank has accepted the new one. */
export function changePin(
  kind: Credential,
  [oldTpin, newTpin]: string[],
  changed: () => Promise<void>,
): Promise<void> {
  const { refreshCredentials } = fernlight.app;
  const userRegnReq = {
    userID: Qzr.custDetails.userId,
    newTpin,
    oldTpin,
    functionId: functionIds[kind],
    isRetailUser: 'N',
  } as const;
  const callId = expiredPin().customerId ? 'ExpiryPass' : 'UserRegistration';
  // Not awaited: a waiting function keeps its variables, and the customer may leave the answer unread.
  return sendOnce(replacePin, { userRegnReq }, { callId }).then((sent) => {
    refreshCredentials();
    return sent && tellOutcome(kind, sent.reply, changed);
  });
}

async function tellOutcome(
  kind: Credential,
  reply: ReplyOf<typeof replacePin> | undefined,
  changed: () => Promise<void>,
): Promise<void> {
  const answer = reply?.userRegnRes?.loginResponse;
  if (!reply) await tellMaybeChanged();
  else if (answer?.status === 'true') {
    // A link may have led here before the dashboard could say that the old one expires soon.
    store(kind === 'mpin' ? 'QZRRetailExpriyPriorMsg' : 'QZRRLoginExpriyPriorMsg', '');
    await changed();
  }
  // The steps after a wrong or locked PIN don't suit a customer who has left the page.
  else if (answer?.status === 'false' && !hasLeft())
    await explainRefusedPin(kind, answer, fernlight.app.refreshCredentials);
  else await tell('PLQ-ERROR-001', proofRefusal(reply));
}

/** The MPIN is new, so the customer continues with what the expired one has interrupted. */
export function finishChange(): void {
  if (hasLeft()) return;
  if (expiredPin().hasInterrupted && !isHeldByKyc()) leaveTo();
  else leaveChange();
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
