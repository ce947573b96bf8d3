import { askPhone } from '../../bridge/askPhone.ts';
import { endBusy, startBusy } from '../busy.ts';

/** A file as the bank sends it: its name without extension, its content as Base64 text. */
export interface BankFile {
  filename?: string;
  base64FileStr?: string;
}

interface Place {
  folder?: 'docs' | 'download' | 'QZRVRAL';
  /** A copy goes where the customer's other downloads are. */
  inDownloads?: boolean;
}

/** Puts a file of the bank on the phone. Answers its path there, or nothing. */
export async function saveFile(
  { filename = '', base64FileStr = '' }: BankFile,
  extension: string,
  { folder = 'docs', inDownloads }: Place = {},
): Promise<string | undefined> {
  if (!filename && !base64FileStr) return undefined;
  const { ok, reply } = await askPhone('saveBase64ToPdf', {
    base64: base64FileStr,
    extension,
    fileName: filename,
    filePath: folder,
    // A folder of the app's own, beside those that every phone has.
    ...(folder === 'QZRVRAL' && { isCustom: 'Y' }),
    ...(inDownloads && { saveInDownloads: true }),
  });
  return ok ? reply.filePath : undefined;
}

/** Saves a file and opens it with whatever the phone has for its kind. Answers whether it was saved. */
export async function saveAndOpen(file: BankFile, extension: string, place: Place = {}): Promise<boolean> {
  startBusy();
  const filePath = await saveFile(file, extension, place);
  endBusy();
  if (!filePath) return false;
  const fileName = `${file.filename}.${extension}`;
  await askPhone('openFile', { directory: place.folder ?? 'docs', fileName, filePath });
  return true;
}
