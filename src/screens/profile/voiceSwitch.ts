import { inOwnWords } from '../../bank/answers.ts';
import { changeVoice as askForChange, type VoiceStatus } from '../../bank/profile.ts';
import type { ReplyOf, RequestOf } from '../../bank/service.ts';
import { voiceText } from '../../kit/voice/ids.ts';
import { sendVoice } from '../../kit/voice/voice.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { setText } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { callBank } from '../../shell/callBank.ts';
import { ask, tell } from '../../shell/question.ts';
import { isFirstUser } from '../../shell/users/profile.ts';
import { setSwitch } from './loginSwitches.ts';

const status = (): VoiceStatus => Qzr.VoiceFetchList ?? {};

const paint = () => {
  const { VoiceActiveStatus, EnrollStatus } = status();
  setSwitch('voiceToggle', VoiceActiveStatus === 'A' && EnrollStatus === 'R');
};

/** Offers the switch if the bank allows it. Returns whether it does. */
export function paintVoice(): boolean {
  const isOffered = status().isVoiceEnable === 'Y' && isFirstUser();
  setText(voiceText, status().VoiceData ?? '');
  showIf(isOffered, 'voiceSection_ul');
  paint();
  return isOffered;
}

/** The switch always shows the state at the bank, whatever the customer has tried. */
export async function changeVoice({ checked }: HTMLInputElement): Promise<void> {
  paint();
  const { errorMessage, EnrollStatus } = status();
  if (errorMessage === 'Coming soon') {
    await tell('PLQ-INFORMATION', errorMessage);
    return;
  }
  if (!(await ask(`Do you want to ${checked ? 'enable' : 'disable'} the voice authentication?`))) return;
  if (!checked) await activate('D');
  else if (EnrollStatus === 'R') await activate('A');
  else await enrol();
  paint();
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
  const reply = await askVoiceService({ VoiceAuthType: 'R', VoiceBiometricFilename: recording });
  if (!reply) return;
  const { EnrollStatus, VoiceActiveStatus, voiceRes } = reply;
  const isEnrolled = voiceRes?.status === 'success' && EnrollStatus === 'R' && VoiceActiveStatus === 'A';
  if (isEnrolled && voiceRes.EnrollResponse === 'Success') {
    await tell(
      'PLQ-INFORMATION',
      'Voice registration has been completed successfully. You can now login by authenticating your voice.',
    );
  } else await tell('PLQ-ERROR', voiceRes?.EnrollResponse);
}

async function activate(VoiceAuthType: 'A' | 'D'): Promise<void> {
  const reply = await askVoiceService({ VoiceAuthType }, VoiceAuthType);
  if (!reply) return;
  if (reply.VoiceActiveStatus !== VoiceAuthType) await tell('PLQ-ERROR', reply.errorMessage);
  else if (VoiceAuthType === 'D') {
    await tell('PLQ-INFORMATION', 'Voice authentication disabled successfully');
  }
}

/** Returns undefined after telling the customer why the bank hasn't made the change. */
async function askVoiceService(
  request: RequestOf<typeof askForChange>,
  callId?: string,
): Promise<ReplyOf<typeof askForChange> | undefined> {
  const reply = await callBank(askForChange, request, { callId, paint: true });
  if (!reply) return undefined;
  for (const member of ['EnrollStatus', 'VoiceActiveStatus'] as const) {
    if (reply[member]) Qzr.VoiceFetchList = { ...Qzr.VoiceFetchList, [member]: reply[member] };
  }
  paint();
  const { statusCode, errorCode, errorMessage, voiceRes } = reply;
  if (reply.status === 'success' && statusCode === '0') return reply;
  const reason = voiceRes?.EnrollResponse || errorMessage;
  if (statusCode === '1') {
    await tell(...inOwnWords(errorCode, errorMessage));
  } else if (reply.status === 'failure' && reason) {
    await tell('PLQ-ERROR-001', reason);
  } else {
    await tell('QZR-LOGIN-TECH');
    fernlight.app.gCommonHome();
  }
  return undefined;
}
