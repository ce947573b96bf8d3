/*
 * Plays the app's sounds and imitates a voice recorder whose progress is kept in state.voice.
 * Saving stores the same silent recording whatever was said.
 */
import { answers } from './answer.ts';
import { deleteFile, pathOf, saveFile } from './files.ts';
import { state } from './state.ts';

/** A recording without a sound in it. */
const silence = 'UklGRiQAAABXQVZFZm10IBAAAAABAAEAQB8AAEAfAAABAAgAZGF0YQAAAAA=';

export const soundMembers = {
  startAudioPlugin: answers<'audio'>(async ({ action, fileName }) => {
    if (action === 'play') {
      await new Audio(`/sounds/${fileName}.wav`).play();
      state.played.push(fileName);
    }
    if (/record$/i.test(action)) {
      if (state.voice === 'recording') throw new Error('The microphone is in use.');
      state.voice = 'recording';
    }
    if (/delete$/i.test(action)) {
      // Takes fileName as a whole path, which fits the answer to a save, where fileName holds the
      // full path too.
      deleteFile(fileName);
      state.voice = '';
    }
    const filePath = pathOf('recordings', `${fileName}.wav`);
    if (/save$/i.test(action)) {
      saveFile(filePath, silence);
      state.voice = 'saved';
    }
    return { filePath, fileName: filePath };
  }),
};
