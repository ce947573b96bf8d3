import { fernlight, publish } from '../../../runtime/namespace.ts';
import { showIf } from '../../../runtime/page/visibility.ts';
import { retrieve, store } from '../../../runtime/store.ts';
import { busyWhile } from '../../../shell/busy.ts';
import { isIOS } from '../../../shell/device.ts';
import { ask, tell } from '../../../shell/question.ts';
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
import { words } from './biometricWords.ts';
import { throughGate } from './gate.ts';

/*
 * The phone's first user may log in by fingerprint or face. The customer agrees to it, and the phone learns it with
 * the next login by PIN. From then on, the phone logs the customer in when it recognises them.
 */

/** Whether a finger or a face is set up on the phone. The app can't tell whose. */
const isSetUp = () => !['', 'NOTSUPPORTED', 'NOTCONFIGURED'].includes(biometricStatus);

function mayOffer(kind: Biometric): boolean {
  const isOther = biometricStatus === 'FACEID' && !isIOS();
  return isSetUp() && !isOther && kind === biometricKind();
}

function isReady(kind: Biometric): boolean {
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
  store('ISBOTHENABLESTATE', loginState(biometricKind()) === 'R' && isVoiceKnown());
}

/** The customer may have changed the phone's settings since the last check. */
export async function checkbioavail(): Promise<void> {
  await fernlight.app.common.checkbioavail();
  showBiometrics();
}

/**
 * Runs a login without a PIN. The phone and the bank know only the first user that way, so nobody else gets in by it,
 * whatever the page still shows.
 */
export const forFirstUser = (action: () => void) => (): Promise<void> =>
  throughGate(() => (activeUserIndex() > 0 ? showBiometrics() : action()));

async function useBiometrics(kind: Biometric): Promise<void> {
  const wasReady = isReady(kind);
  await busyWhile(checkbioavail());
  if (!mayOffer(kind)) {
    if (wasReady) await tell('PLQ-INFORMATION', words[kind].missing);
    return;
  }
  const state = loginState(kind);
  const isRenewal = isIOS() && Qzr.preVoiceFetchList?.isMIGEnable === 'N';
  if (state === 'Y') await tell('PLQ-INFORMATION', words[kind].waiting);
  else if (state === 'R' && !isRenewal) logIn();
  else if (await ask(words[kind][state === 'R' ? 'renewal' : 'offer'])) await enable(kind);
}

async function enable(kind: Biometric): Promise<void> {
  const isEnabled = await busyWhile(setLoginState(kind, 'Y'));
  if (isEnabled) document.getElementById('loginPin_1')?.focus();
  else await tell('PLQ-INFORMATION', words[kind].notEnabled);
  showBiometrics();
}

/** The phone asks for the finger or the face, and adds the PIN it keeps for it. */
function logIn(): void {
  fernlight.app.QzrLogin('', 0, 'Y');
}

/** Handles an unrecognised customer: two more tries, then the PIN. */
export async function refuseBiometrics(): Promise<void> {
  const kind = biometricKind();
  const before = loginFails(kind);
  const fails = countLoginFail(kind);
  if (fails < mostFails) {
    if (await setLoginFails(kind, fails)) logIn();
    return;
  }
  await tell('PLQ-ERROR', notRecognised(kind, before < mostFails));
  showBiometrics();
}

const names = { voice: 'voice', fingerprint: 'fingerprint', face: 'Face Id' };

/** "Your face was not recognised", with what the customer can use instead. */
export function notRecognised(shown: Biometric | 'voice', offersMore = true): string {
  const others = {
    voice: biometricKind() === 'face' ? 'Face option' : 'fingerprint option',
    fingerprint: 'voice option',
    face: 'face',
  };
  const more = offersMore && retrieve('ISBOTHENABLESTATE') === true ? ` or ${others[shown]}` : '';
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

publish(fernlight.app, {
  Login: {
    checkbioavail,
    RegisteredLogin: forFirstUser(() => useBiometrics('fingerprint')),
    RegisteredLoginForFaceID: forFirstUser(() => useBiometrics('face')),
  },
});
