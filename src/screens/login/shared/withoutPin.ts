import { sendVoice } from '../../../kit/voice/voice.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { busyWhile } from '../../../shell/busy.ts';
import { isIOS } from '../../../shell/device/device.ts';
import { ask, tell } from '../../../shell/question.ts';
import { activeUserIndex } from '../../../shell/users/activeUser.ts';
import { type Biometric, loginState, setLoginState } from '../../../shell/users/loginRecords.ts';
import { isReady, mayOffer, renewBiometrics, showBiometrics } from './biometricLogin.ts';
import { words } from './biometricWords.ts';
import { throughGate } from './gate.ts';
import { logIn } from './login.ts';
import { isVoiceReady } from './voiceLogin.ts';

/* The buttons for a login by finger, face or voice. */

/**
 * Runs a login without a PIN. The phone and the bank know only the first user that way, so nobody else gets in by it,
 * whatever the page still shows.
 */
const forFirstUser = (action: () => void) => (): Promise<void> =>
  throughGate(() => (activeUserIndex() > 0 ? showBiometrics() : action()));

async function useBiometrics(kind: Biometric): Promise<void> {
  const wasReady = isReady(kind);
  await busyWhile(renewBiometrics());
  if (!mayOffer(kind)) {
    if (wasReady) await tell('PLQ-INFORMATION', words[kind].missing);
    return;
  }
  const state = loginState(kind);
  const isRenewal = isIOS() && Qzr.preVoiceFetchList?.isMIGEnable === 'N';
  if (state === 'Y') await tell('PLQ-INFORMATION', words[kind].waiting);
  else if (state === 'R' && !isRenewal) await logIn(0, 'biometrics');
  else if (await ask(words[kind][state === 'R' ? 'renewal' : 'offer'], { title: words[kind].title }))
    await enable(kind);
}

async function enable(kind: Biometric): Promise<void> {
  const isEnabled = await busyWhile(setLoginState(kind, 'Y'));
  if (isEnabled) document.getElementById('loginPin_1')?.focus();
  else await tell('PLQ-INFORMATION', words[kind].notEnabled);
  showBiometrics();
}

async function useVoice(): Promise<void> {
  const { isVoiceEnable, isVoiceEnableMsg } = Qzr.preVoiceFetchList ?? {};
  if (isVoiceEnable === 'N') await tell('PLQ-INFORMATION', isVoiceEnableMsg);
  else if (isVoiceReady()) await logInByVoice();
  else await tell('PLQ-INFORMATION', 'Kindly enter your login PIN to authenticate your voice.');
}

/** The bank compares a new recording with the one it has. Closing the sheet cancels it at any time. */
async function logInByVoice(): Promise<void> {
  const recording = await sendVoice({
    seconds: 10,
    captured: 'Your Voice is Captured Successfully and verification process is in progress.',
    notSent:
      'We are facing some technical difficulties in processing your voice authentication. Kindly try again later.',
  });
  if (recording) await logIn(0, { recording });
}

export const Login = {
  RegisteredLogin: forFirstUser(() => useBiometrics('fingerprint')),
  RegisteredLoginForFaceID: forFirstUser(() => useBiometrics('face')),
  ClickofVoiceOption: forFirstUser(useVoice),
};

publish(fernlight.app, { Login });
