import { voiceText } from '../../../kit/voice/ids.ts';
import { sendVoice } from '../../../kit/voice/voice.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { setText } from '../../../runtime/page/text.ts';
import { store } from '../../../runtime/store.ts';
import { prefetchVoiceAuthType } from '../../../shell/credentials/voice.ts';
import { tell } from '../../../shell/question.ts';
import { activeUserIndex } from '../../../shell/users/activeUser.ts';
import { loginFails, mostFails, setLoginFails } from '../../../shell/users/loginRecords.ts';
import { forFirstUser, isVoiceKnown, showBiometrics } from './biometricLogin.ts';
import { forgetPin } from './pinEntry.ts';

const button = () => document.getElementById('login_voice');

/** The buttons stay as they are until the bank says whether the first user can log in by voice. */
export async function askAboutVoice(): Promise<void> {
  if (await prefetchVoiceAuthType('SIGNUP')) Voicelogoshown();
}

function Voicelogoshown(): void {
  const { isVoiceEnable, VoiceData } = Qzr.preVoiceFetchList ?? {};
  const isOffered = activeUserIndex() <= 0 && isVoiceKnown();
  button()?.classList.toggle('dispnone', !isOffered);
  button()?.classList.toggle('login-ready', isOffered && isVoiceEnable === 'Y');
  setText(voiceText, VoiceData ?? '');
  showBiometrics();
}

async function ClickofVoiceOption(): Promise<void> {
  const { isVoiceEnable, isVoiceEnableMsg } = Qzr.preVoiceFetchList ?? {};
  if (isVoiceEnable === 'N') await tell('PLQ-INFORMATION', isVoiceEnableMsg);
  else if (button()?.classList.contains('login-ready')) await logInByVoice();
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
  if (!recording) return;
  store('isVoiceBiometric', 'Y');
  store('VoiceBiometricFilename', recording);
  store('VoiceAuthType', 'V');
  fernlight.app.QzrLogin('', 0);
}

/** A recording is valid for one login only. */
export function forgetVoice(): void {
  store('isVoiceBiometric', 'N');
  store('VoiceBiometricFilename', '');
  store('VoiceAuthType', 'Y');
}

/** Runs after the customer has read why their voice was refused. After the third refusal they need their PIN. */
export async function keepVoiceFails(): Promise<void> {
  const fails = loginFails('voice');
  if (!(await setLoginFails('voice', fails)) || fails < mostFails) return;
  await tell(
    'PLQ-ERROR',
    'Your voice authentication failure limit has reached. Please enter your login PIN to continue.',
  );
  showVoiceLimit();
}

export function showVoiceLimit(): void {
  forgetPin();
  button()?.classList.remove('login-ready');
}

publish(fernlight.app, { Login: { ClickofVoiceOption: forFirstUser(ClickofVoiceOption) } });
