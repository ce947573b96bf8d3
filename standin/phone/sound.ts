import { answers } from './answer';
import { pathOf, saveFile } from './files';

/** A recording without a sound in it. */
const silence = 'UklGRiQAAABXQVZFZm10IBAAAAABAAEAQB8AAEAfAAABAAgAZGF0YQAAAAA=';

export const soundMembers = {
  startAudioPlugin: answers<'audio'>(({ action, fileName }) => {
    const filePath = pathOf('recordings', `${fileName}.wav`);
    if (/save$/i.test(action)) saveFile(filePath, silence);
    return { filePath, fileName: filePath };
  }),
};
