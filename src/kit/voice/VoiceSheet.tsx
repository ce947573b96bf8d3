import { Sheet } from '../sheet/Sheet.tsx';
import { voiceSheet, voiceState, voiceText, voiceTimer } from './ids.ts';

/** Gives customers something to read aloud while `sendVoice` records them. Closing it ends the recording. */
export function VoiceSheet() {
  return (
    <Sheet id={voiceSheet} title="Read this aloud">
      <p id={voiceText} class="voice-text" />
      <p id={voiceState} role="status" />
      <p id={voiceTimer} class="voice-timer" />
    </Sheet>
  );
}
