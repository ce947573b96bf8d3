import { setText } from '../../runtime/page/text.ts';
import {
  deleteRecording,
  recordingId,
  saveRecording,
  sendRecording,
  startRecording,
} from '../../shell/device/voiceRecording.ts';
import { ofPage, onLeaving } from '../../shell/leaving.ts';
import { tell } from '../../shell/question.ts';
import { countDown, stopCountDown } from '../countdown/countdown.ts';
import { closeSheet, openSheet } from '../sheet/sheet.ts';
import { voiceSheet, voiceState, voiceTimer } from './ids.ts';

interface VoiceSample {
  /** How long the phone listens. */
  seconds: number;
  /** What the customer reads while the recording is on its way. */
  captured: string;
  /** What he reads when it hasn't arrived. */
  notSent: string;
  /** The bank looks for it by its name. */
  isNamed?: true;
}

const notSaved = 'Failed to Save Audio, kindly try again.';

/** The phone is getting ready to listen: a second tap would ask it for another recording over the first. */
const isStarting = ofPage<boolean>();

/**
 * Records the phone's first user while he reads aloud, and sends that to the bank's documents. Answers its name
 * there; nothing when he has closed the sheet, or once he knows why it isn't there. No recording stays on the phone.
 */
export async function sendVoice(sample: VoiceSample): Promise<string | undefined> {
  if (isStarting.value) return undefined;
  isStarting.value = true;
  const id = recordingId(Qzr.addUser.UserList[0].custId);
  let hasLeft = false;
  onLeaving(() => {
    hasLeft = true;
  });
  const isListening = await startRecording(id);
  isStarting.value = false;
  const isCancelled = isListening && !hasLeft ? await listen(sample) : () => hasLeft;
  // A recorder that has refused to start may still be running.
  const path = await saveRecording(id);
  const isSaved = isListening && path !== undefined;
  const isSent = isSaved && !isCancelled() && (await sendRecording(path, id, sample.isNamed));
  if (path !== undefined) void deleteRecording(path);
  if (isCancelled()) return undefined;
  closeSheet(voiceSheet);
  if (isSent) return `${id}.wav`;
  await tell('PLQ-INFORMATION', isSaved ? sample.notSent : notSaved);
  return undefined;
}

/** Gives the customer time to read the text. Answers how to tell whether he has closed the sheet. */
async function listen({ seconds, captured }: VoiceSample): Promise<() => boolean> {
  const sheet = document.getElementById(voiceSheet) as HTMLDialogElement;
  let isClosed = false;
  setText(voiceState, 'Your Voice is Listening...');
  setText(voiceTimer, `00.${seconds}`);
  openSheet(voiceSheet);
  await new Promise<void>((resolve) => {
    const closed = () => {
      isClosed = true;
      stopCountDown();
      resolve();
    };
    sheet.addEventListener('close', closed, { once: true });
    onLeaving(closed);
    countDown(seconds - 1, (left) => setText(voiceTimer, `00.${left}`), resolve);
  });
  setText(voiceTimer, '');
  setText(voiceState, captured);
  return () => isClosed;
}
