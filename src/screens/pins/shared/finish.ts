import { busyWhile } from '../../../shell/busy.ts';
import { forgetNewPins } from '../../../shell/credentials/userRegistration.ts';
import { tell } from '../../../shell/question.ts';
import { biometricKind, loginState, setLoginState } from '../../../shell/users/loginRecords.ts';
import { keepRegisteredUser, openForUsers } from '../../../shell/users/registration.ts';

/** Registers the customer on this phone, after the bank has done so. */
export async function finishRegistration(): Promise<void> {
  forgetNewPins();
  // The customer may have been registered here before.
  await busyWhile(relearnLoginPin(Qzr.regn.custId));
  await keepRegisteredUser('Now experience the mobile banking application.');
}

/** Ends a reset after the bank has accepted the new PIN. */
export async function finishReset(text: string): Promise<void> {
  forgetNewPins();
  await tell('PLQ-INFORMATION', text);
  await openForUsers();
}

/**
 * A finger or face opens the app with the PIN that the phone has learned, which is now the old one. Makes the phone
 * learn it again at the first user's next login. Returns the notice about this, or an empty text if the customer
 * isn't affected.
 */
export async function relearnLoginPin(customerId: string): Promise<string> {
  const kind = biometricKind();
  if (Qzr.addUser.UserList[0]?.custId !== customerId || loginState(kind) !== 'R') return '';
  await setLoginState(kind, 'Y');
  return ' Please Re-Authenticate your fingerprint while login.';
}
