import { changeVoice, type VoiceChange, type VoiceStatus } from '../../bank/profile.ts';
import { orderAtOnce } from '../../kit/order/orderAtOnce.ts';
import { voiceText } from '../../kit/voice/ids.ts';
import { sendVoice } from '../../kit/voice/voice.ts';
import { setText } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { voiceStatus } from '../../shell/credentials/voice.ts';
import { ask, tell } from '../../shell/question.ts';
import { isFirstUser } from '../../shell/users/profile.ts';
import { setSwitch } from './loginSwitches.ts';

const status = (): VoiceStatus => voiceStatus.known() ?? {};

const paint = () => {
  const { VoiceActiveStatus, EnrollStatus } = status();
  setSwitch('voiceToggle', VoiceActiveStatus === 'A' && EnrollStatus === 'R');
};

/** Offers the switch if the bank allows it. Returns whether it does. */
export function paintVoice(): boolean {
  const isOffered = status().isVoiceEnable === 'Y' && isFirstUser();
  setText(voiceText, status().VoiceData ?? '');
  showIf(isOffered, 'voiceToggle');
  paint();
  return isOffered;
}

/** The switch always shows the state at the bank, whatever the customer has tried. */
export async function switchVoice({ checked }: HTMLInputElement): Promise<void> {
  paint();
  const { errorMessage } = status();
  if (errorMessage === 'Coming soon') {
    await tell('PLQ-INFORMATION', errorMessage);
    return;
  }
  if (!(await ask(`Do you want to ${checked ? 'enable' : 'disable'} the voice authentication?`))) return;
  if (!checked) {
    await change({ VoiceAuthType: 'D' }, 'Voice authentication disabled successfully');
    return;
  }
  // After a change, the new status may be late or lost. A known voice needn't be recorded again.
  const known = await voiceStatus.latest();
  if (known?.EnrollStatus === 'R') await change({ VoiceAuthType: 'A' });
  else if (known) await enrol();
}

const advice = [
  'Ensure that you are in noise-free environment',
  'Keep the device closer and speak loudly',
  'Speak at least 20 sec for successful enrolment',
];

/** Lets the bank learn the voice. Closing the sheet during the recording cancels it. */
async function enrol(): Promise<void> {
  await tell('PLQ-INFO-001', `<ul>${advice.map((line) => `<li>${line}</li>`).join('')}</ul>`);
  const recording = await sendVoice({
    seconds: 21,
    captured: 'Your Voice is Captured Successfully and enrolment process is in progress.',
    notSent:
      'We are facing some technical difficulties in processing your voice enrolment. Kindly try again later.',
    isNamed: true,
  });
  if (!recording) return;
  await change(
    { VoiceAuthType: 'R', VoiceBiometricFilename: recording },
    'Voice registration has been completed successfully. You can now login by authenticating your voice.',
  );
}

async function change(request: VoiceChange, done?: string): Promise<void> {
  await orderAtOnce(changeVoice(request.VoiceAuthType), request, {
    kind: 'change',
    seenIn: ['your profile', 'ChangeDisplayName'],
    done,
    answered: () => void voiceStatus.latest({ background: true }).then(paint),
  });
}
