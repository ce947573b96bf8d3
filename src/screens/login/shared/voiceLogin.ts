import { voiceText } from '../../../kit/voice/ids.ts';
import { setText } from '../../../runtime/page/text.ts';
import { askAboutVoiceLogin } from '../../../shell/credentials/voice.ts';
import { tell } from '../../../shell/question.ts';
import { activeUserIndex } from '../../../shell/users/activeUser.ts';
import { loginFails, mostFails, setLoginFails } from '../../../shell/users/loginRecords.ts';
import { isVoiceKnown, showBiometrics } from './biometricLogin.ts';
import { emptyLoginPin } from './pinEntry.ts';

const button = () => document.getElementById('login_voice');

export const isVoiceReady = (): boolean => button()?.classList.contains('login-ready') === true;

/** The buttons stay as they are until the bank says whether the first user can log in by voice. */
export async function askAboutVoice(): Promise<void> {
  if (await askAboutVoiceLogin('SIGNUP')) showVoiceLogin();
}

function showVoiceLogin(): void {
  const { isVoiceEnable, VoiceData } = Qzr.preVoiceFetchList ?? {};
  const isOffered = activeUserIndex() <= 0 && isVoiceKnown();
  button()?.classList.toggle('dispnone', !isOffered);
  button()?.classList.toggle('login-ready', isOffered && isVoiceEnable === 'Y');
  setText(voiceText, VoiceData ?? '');
  showBiometrics();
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
  emptyLoginPin();
  button()?.classList.remove('login-ready');
}
