import type { UserId } from '../../../bank/ids.ts';
import { setPins } from '../../../bank/registration.ts';
import { sendOnce } from '../../../kit/authorise/sendOnce.ts';
import { busyWhile } from '../../../shell/busy.ts';
import { forgetNewPins, type NewPins, newPinsRequest } from '../../../shell/credentials/userRegistration.ts';
import { tell } from '../../../shell/question.ts';
import { biometricKind, loginState, setLoginState } from '../../../shell/users/loginRecords.ts';
import { keepRegisteredUser, openForUsers } from '../../../shell/users/registration.ts';
import { maybeChanged } from './maybeChanged.ts';

/** What came of new PINs. Undefined if the bank hasn't taken them, and the customer knows why. */
type Sent = 'taken' | 'lost' | undefined;

/** Gives the bank the PINs that the customer has set. */
export async function sendNewPins(name: NewPins): Promise<Sent> {
  const sent = await sendOnce(setPins, newPinsRequest(name));
  return sent && (sent.reply ? 'taken' : 'lost');
}

/** Registers the customer on this phone, after the bank has done so. */
export async function finishRegistration(sent: Sent): Promise<void> {
  if (!sent) return;
  forgetNewPins();
  if (sent === 'lost') {
    await tell('PLQ-INFORMATION', maybeRegistered);
    await openForUsers();
    return;
  }
  // The customer may have been registered here before.
  await busyWhile(relearnLoginPin(Qzr.regn.custId));
  await keepRegisteredUser('Now experience the mobile banking application.');
}

const maybeRegistered =
  'The bank has not answered. You may be registered already: please enter your details again, and the bank will recognise you.';

/** Ends a reset. `done` is said if the bank has accepted the new PIN. */
export async function finishReset(sent: Sent, done: string): Promise<void> {
  if (!sent) return;
  forgetNewPins();
  await tell('PLQ-INFORMATION', sent === 'lost' ? maybeChanged : done);
  await openForUsers();
}

/**
 * A finger or face opens the app with the PIN that the phone has learned, which is now the old one. Makes the phone
 * learn it again at the first user's next login. Returns the notice about this, or an empty text if the customer
 * isn't affected.
 */
export async function relearnLoginPin(customerId: UserId): Promise<string> {
  const kind = biometricKind();
  if (Qzr.addUser.UserList[0]?.custId !== customerId || loginState(kind) !== 'R') return '';
  await setLoginState(kind, 'Y');
  return ' Please Re-Authenticate your fingerprint while login.';
}
