import { countDown, stopCountDown } from '../../../kit/countdown/countdown';
import { closeSheet, openSheet } from '../../../kit/sheet/sheet';
import { fernlight } from '../../../runtime/namespace';
import { setText } from '../../../runtime/page/text';
import { store } from '../../../runtime/store';
import {
  deleteRecording,
  recordingId,
  saveRecording,
  sendRecording,
  startRecording,
} from '../../../shell/device/voiceRecording';
import { tell } from '../../../shell/question';
import { activeUserIndex } from '../../../shell/users/activeUser';
import { loginFails, mostFails, setLoginFails } from '../../../shell/users/loginRecords';
import { isVoiceKnown, showBiometrics } from './biometricLogin';
import { throughGate } from './gate';
import { publishLogin } from './operations';
import { forgetPin } from './pinEntry';

const sheet = 'login_voice_sheet';
const notSaved = 'Failed to Save Audio, kindly try again.';
const notSent =
  'We are facing some technical difficulties in processing your voice authentication. Kindly try again later.';

const button = () => document.getElementById('login_voice');

/** The bank has said how the first user stands with his voice. That holds until the screen opens again. */
function Voicelogoshown(): void {
  const { isVoiceEnable, VoiceData } = Qzr.preVoiceFetchList ?? {};
  const isOffered = activeUserIndex() <= 0 && isVoiceKnown();
  button()?.classList.toggle('dispnone', !isOffered);
  button()?.classList.toggle('login-ready', isOffered && isVoiceEnable === 'Y');
  setText('login_voice_text', VoiceData ?? '');
  showBiometrics();
}

async function ClickofVoiceOption(): Promise<void> {
  const { isVoiceEnable, isVoiceEnableMsg } = Qzr.preVoiceFetchList ?? {};
  if (isVoiceEnable === 'N') await tell('PLQ-INFORMATION', isVoiceEnableMsg);
  else if (button()?.classList.contains('login-ready')) await logInByVoice();
  else await tell('PLQ-INFORMATION', 'Kindly enter your login PIN to authenticate your voice.');
}

/** Records the customer, sends that to the bank and logs in with it. Closing the sheet ends it at any time. */
async function logInByVoice(): Promise<void> {
  const id = recordingId(Qzr.addUser.UserList[0].custId);
  const isCancelled = (await startRecording(id)) ? await listen() : () => false;
  const path = await saveRecording(id);
  const isSent = path !== undefined && !isCancelled() && (await sendRecording(path, id));
  if (path !== undefined) void deleteRecording(path);
  if (isCancelled()) return;
  closeSheet(sheet);
  if (!isSent) {
    await tell('PLQ-INFORMATION', path === undefined ? notSaved : notSent);
    return;
  }
  store('isVoiceBiometric', 'Y');
  store('VoiceBiometricFilename', `${id}.wav`);
  store('VoiceAuthType', 'V');
  fernlight.app.QzrLogin('', 0);
}

/** Ten seconds for the customer to read the text aloud. Answers how to tell whether he has closed the sheet. */
async function listen(): Promise<() => boolean> {
  const panel = document.getElementById(sheet) as HTMLDialogElement;
  let isClosed = false;
  setText('login_voice_state', 'Your Voice is Listening...');
  setText('login_voice_timer', '00.10');
  openSheet(sheet);
  await new Promise<void>((resolve) => {
    const closed = () => {
      isClosed = true;
      stopCountDown();
      resolve();
    };
    panel.addEventListener('close', closed, { once: true });
    countDown(9, (left) => setText('login_voice_timer', `00.${left}`), resolve);
  });
  setText('login_voice_timer', '');
  setText(
    'login_voice_state',
    'Your Voice is Captured Successfully and verification process is in progress.',
  );
  return () => isClosed || !panel.isConnected;
}

/** The recording counts for one login only. */
export function forgetVoice(): void {
  store('isVoiceBiometric', 'N');
  store('VoiceBiometricFilename', '');
  store('VoiceAuthType', 'Y');
}

/** The customer has read why his voice was refused. After the third time he needs his PIN. */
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

publishLogin({ Voicelogoshown, ClickofVoiceOption: () => throughGate(ClickofVoiceOption) });
