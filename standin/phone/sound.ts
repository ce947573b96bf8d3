import { answers } from './answer';
import { deleteFile, pathOf, saveFile } from './files';
import { state } from './state';

/** A recording without a sound in it. */
const silence = 'UklGRiQAAABXQVZFZm10IBAAAAABAAEAQB8AAEAfAAABAAgAZGF0YQAAAAA=';

export const soundMembers = {
  startAudioPlugin: answers<'audio'>(async ({ action, fileName }) => {
    if (action === 'play') {
      await new Audio(`/sounds/${fileName}.wav`).play();
      state.played.push(fileName);
    }
    if (/delete$/i.test(action)) deleteFile(fileName);
    const filePath = pathOf('recordings', `${fileName}.wav`);
    if (/save$/i.test(action)) saveFile(filePath, silence);
    return { filePath, fileName: filePath };
  }),
};
