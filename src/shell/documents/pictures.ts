import { askPhone } from '../../bridge/askPhone';
import type { Refusal } from '../../bridge/services';
import { fernlight, publish } from '../../runtime/namespace';
import { endBusy, startBusy } from '../busy';
import { executeFunByName } from '../byName';
import { isIOS } from '../device';
import { tell } from '../question';

/** Kilobytes. */
const largestPicture = 1024;

export interface PickedPicture {
  /** Base64 text. */
  content: string;
  filePath: string;
  /** Without the dot. */
  extension: string;
}

/** Lets the customer choose a picture on the phone. Answers nothing when there is none that can be used. */
export async function pickPicture(): Promise<PickedPicture | undefined> {
  const picked = await askPhone('filebrowser', {
    filter: '.jpg,.png,.jpeg,.bmp',
    fileName: 'profPic',
    fileCategory: 'PHOTO',
    location: '',
    openFile: 'N',
  });
  if (!picked.ok) return sayUnreadable(picked.reply);
  startBusy();
  const picture = await readPicture(picked.reply.filePath);
  endBusy();
  if (!picture) return undefined;
  if ('refusal' in picture) return sayUnreadable(picture.refusal);
  if ('isTooLarge' in picture) {
    await tell('PLQ-ERROR-001', 'Image size should be less than 1 MB.');
    return undefined;
  }
  return picture;
}

type Read = PickedPicture | { refusal: Refusal } | { isTooLarge: true } | undefined;

/** The size comes first: a large picture is never read into the page. */
async function readPicture(filePath: string): Promise<Read> {
  const size = await askPhone('getfileSize', { filePath });
  if (!size.ok) return { refusal: size.reply };
  if (Number(size.reply.fileSize) > largestPicture) return { isTooLarge: true };
  const { ok, reply } = await askPhone('fileToBase64', { filePath });
  if (!ok) return undefined;
  return { content: reply.baseString, filePath, extension: filePath.slice(filePath.lastIndexOf('.') + 1) };
}

/** Android says so itself when the customer has only gone back. */
async function sayUnreadable({ errorMessage }: Refusal): Promise<undefined> {
  const isCancelled = !errorMessage || errorMessage === 'Operation Cancelled.';
  if (isIOS() || !isCancelled) await tell('PLQ-ERROR-001', 'Unable to locate your file location.');
  return undefined;
}

/** The same for a screen that names the function which gets the picture and its path. */
async function browseImage(handler: string): Promise<void> {
  const picture = await pickPicture();
  if (picture) executeFunByName(handler, picture.content, picture.filePath);
}

const app = { browseImage };
publish(fernlight.app, app);
type Published = typeof app;
declare module '../../runtime/namespace' {
  interface App extends Published {}
}
