import type { BankFile } from '../../bank/answers.ts';
import { askPhone } from '../../bridge/askPhone.ts';
import { busyWhile } from '../busy.ts';
import { isIOS } from '../device/device.ts';
import { tell } from '../question.ts';

interface Place {
  folder?: 'docs' | 'download' | 'QZRVRAL';
  /** A copy goes to the customer's other downloads. */
  inDownloads?: boolean;
}

/**
 * The name can't choose the folder, though numbers of deposits have a slash. A file without a name would be hidden from
 * the customer.
 */
const nameOf = (file: BankFile): string =>
  (file.filename ?? '').replace(/^[./\\]+/, '').replace(/[/\\]/g, '-') || 'Mavro';

/** What the customer can do if the phone doesn't save a file. Each phone has its own words for the reason. */
export const checkStorage =
  'Please try again, and check that your phone has space left and lets Mavro save files.';

/** Saves a file of the bank on the phone. Returns its path there, or undefined. */
export async function saveFile(
  file: BankFile | undefined,
  extension: string,
  { folder = 'docs', inDownloads }: Place = {},
): Promise<string | undefined> {
  const base64 = file?.base64FileStr;
  if (!file || !base64) return undefined;
  const { ok, reply } = await busyWhile(
    askPhone('saveBase64ToPdf', {
      base64,
      extension,
      fileName: nameOf(file),
      filePath: folder,
      // A folder of the app's own, beside those that every phone has.
      ...(folder === 'QZRVRAL' && { isCustom: 'Y' }),
      ...(inDownloads && { saveInDownloads: true }),
    }),
  );
  return ok ? reply.filePath : undefined;
}

/**
 * Saves a file and opens it with whatever the phone has for its kind. Returns whether it was saved. If not, the
 * customer has read so.
 */
export async function saveAndOpen(
  file: BankFile | undefined,
  extension: string,
  place: Place = {},
): Promise<boolean> {
  const filePath = await saveFile(file, extension, place);
  if (!file || !filePath) {
    await tell('PLQ-ERROR', `The file could not be saved. ${checkStorage}`);
    return false;
  }
  const fileName = `${nameOf(file)}.${extension}`;
  // An Android phone finds its own files by folder and name. Among the downloads others may have that name.
  const known = isIOS() || place.folder === 'download' ? { filePath } : {};
  await askPhone('openFile', { directory: place.folder ?? 'docs', fileName, ...known });
  return true;
}
