import { answers } from './answer';
import { deleteFile, pathOf, saveFile } from './files';

/** A recording without a sound in it. */
const silence = 'UklGRiQAAABXQVZFZm10IBAAAAABAAEAQB8AAEAfAAABAAgAZGF0YQAAAAA=';

export const soundMembers = {
  startAudioPlugin: answers<'audio'>(({ action, fileName }) => {
    if (/delete$/i.test(action)) deleteFile(fileName);
    const filePath = pathOf('recordings', `${fileName}.wav`);
    if (/save$/i.test(action)) saveFile(filePath, silence);
    return { filePath, fileName: filePath };
  }),
};
