import { store } from '../../../runtime/store.ts';
import { busyWhile } from '../../../shell/busy.ts';
import { forgetNewPins } from '../../../shell/credentials/userRegistration.ts';
import { tell } from '../../../shell/question.ts';
import { biometricKind, loginState, setLoginState } from '../../../shell/users/loginRecords.ts';
import { keepRegisteredUser, openForUsers } from '../../../shell/users/registration.ts';

/** The bank knows the new customer: now this phone learns to know him. */
export async function finishRegistration(): Promise<void> {
  forgetNewPins();
  // He may have been registered here before.
  await busyWhile(learnLoginPinAnew(Qzr.regn.custId));
  await keepRegisteredUser('Now experience the mobile banking application.');
}

/** The bank has taken a new PIN in the place of a forgotten one. */
export async function finishReset(text: string): Promise<void> {
  forgetNewPins();
  store('ISFORGETPWD', false);
  await tell('PLQ-INFORMATION', text);
  await openForUsers();
}

/**
 * A finger or face opens the app with the PIN that the phone has learned, which is the old one now. Has the phone's first
 * user show it again when he next logs in. Answers what he reads of that, if he is concerned.
 */
export async function learnLoginPinAnew(customerId: string): Promise<string> {
  const kind = biometricKind();
  if (Qzr.addUser.UserList[0]?.custId !== customerId || loginState(kind) !== 'R') return '';
  await setLoginState(kind, 'Y');
  return ' Please Re-Authenticate your fingerprint while login.';
}
