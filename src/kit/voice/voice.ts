import { setText } from '../../runtime/page/text.ts';
import {
  deleteRecording,
  recordingId,
  saveRecording,
  sendRecording,
  startRecording,
} from '../../shell/device/voiceRecording.ts';
import { ofPage, onLeaving } from '../../shell/navigation/leaving.ts';
import { tell } from '../../shell/question.ts';
import { countDown, stopCountDown } from '../countdown/countdown.ts';
import { closeSheet, openSheet } from '../sheet/sheet.ts';
import { voiceSheet, voiceState, voiceTimer } from './ids.ts';

interface VoiceSample {
  /** How long the phone listens. */
  seconds: number;
  /** What the customer reads while the recording is on its way. */
  captured: string;
  /** What they read if it hasn't arrived. */
  notSent: string;
  /** The bank finds it by its name. */
  isNamed?: true;
}

const notSaved = 'Failed to Save Audio, kindly try again.';

/** The phone is getting ready to listen. A second tap would start another recording over the first. */
const isStarting = ofPage<boolean>();

/**
 * Records the phone's first user reading aloud, and sends the recording to the bank's documents. Returns its name
 * there, or undefined if the customer has closed the sheet or knows why it isn't there. No recording stays on the
 * phone.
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

/** Gives the customer time to read the text. Returns a function that says whether they have closed the sheet. */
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
