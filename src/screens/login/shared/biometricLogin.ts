import { fernlight, publish } from '../../../runtime/namespace.ts';
import { showIf } from '../../../runtime/page/visibility.ts';
import { isIOS } from '../../../shell/device/device.ts';
import { tell } from '../../../shell/question.ts';
import { activeUserIndex } from '../../../shell/users/activeUser.ts';
import {
  type Biometric,
  biometricKind,
  countLoginFail,
  loginFails,
  loginState,
  mostFails,
  setLoginFails,
  setLoginState,
} from '../../../shell/users/loginRecords.ts';
import { askForBiometrics } from '../../../shell/users/registration.ts';

/*
 * The phone's first user may log in by fingerprint or face. The customer agrees to it, and the phone learns it with
 * the next login by PIN. From then on, the phone logs the customer in when it recognises them.
 */

/** Whether a finger or a face is set up on the phone. The app can't tell whose. */
const isSetUp = () => !['', 'NOTSUPPORTED', 'NOTCONFIGURED'].includes(biometricStatus);

export function mayOffer(kind: Biometric): boolean {
  const isOther = biometricStatus === 'FACEID' && !isIOS();
  return isSetUp() && !isOther && kind === biometricKind();
}

export function isReady(kind: Biometric): boolean {
  return loginState(kind) === 'R' && loginFails(kind) < mostFails;
}

/** Whether the bank knows the first user's voice, and voice login is switched on. */
export function isVoiceKnown(): boolean {
  const { VoiceActiveStatus, EnrollStatus } = Qzr.preVoiceFetchList ?? {};
  return VoiceActiveStatus === 'A' && EnrollStatus === 'R';
}

/** Shows what the selected user can log in with besides the PIN. What is ready to use stands out. */
export function showBiometrics(): void {
  showIf(activeUserIndex() <= 0, 'login_biometrics');
  for (const kind of ['fingerprint', 'face'] as const) {
    const button = document.getElementById(`login_${kind}`) as HTMLButtonElement | null;
    if (!button) continue;
    const isInUse = kind === biometricKind() && loginState(kind) === 'R';
    button.classList.toggle('dispnone', !mayOffer(kind) && !isInUse);
    button.classList.toggle('login-ready', isReady(kind));
    button.disabled = loginFails(kind) >= mostFails;
  }
}

/** The customer may have changed the phone's settings since the last check. */
export async function renewBiometrics(): Promise<void> {
  await askForBiometrics();
  showBiometrics();
}

/** An unrecognised customer has two more tries, then needs the PIN. Returns whether the phone may ask again. */
export async function countBiometricFail(): Promise<boolean> {
  const kind = biometricKind();
  const before = loginFails(kind);
  const fails = countLoginFail(kind);
  if (fails < mostFails) return setLoginFails(kind, fails);
  await tell('PLQ-ERROR', notRecognised(kind, before < mostFails));
  showBiometrics();
  return false;
}

const names = { voice: 'voice', fingerprint: 'fingerprint', face: 'Face Id' };

/** "Your face was not recognised", with what the customer can use instead. */
export function notRecognised(shown: Biometric | 'voice', offersMore = true): string {
  const others = {
    voice: biometricKind() === 'face' ? 'Face option' : 'fingerprint option',
    fingerprint: 'voice option',
    face: 'face',
  };
  const more =
    offersMore && loginState(biometricKind()) === 'R' && isVoiceKnown() ? ` or ${others[shown]}` : '';
  return `Your ${names[shown]} not recognized. Please try with Login pin${more}.`;
}

/** The PIN has changed since the phone learned to log in without it. */
export async function askToEnrolAgain(): Promise<void> {
  await tell(
    'PLQ-ERROR',
    'Dear Customer, Your Login credentials has been changed recently, kindly Re-Enable your Finger print using the new Login Pin.',
  );
  await setLoginState(biometricKind(), 'N');
  showBiometrics();
}

publish(fernlight.app, { Login: { checkbioavail: renewBiometrics } });
