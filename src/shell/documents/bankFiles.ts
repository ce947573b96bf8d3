import { askPhone } from '../../bridge/askPhone';
import { fernlight, publish } from '../../runtime/namespace';
import { endBusy, startBusy } from '../busy';
import { isIOS } from '../device';
import { tell } from '../question';

/** A file as the bank sends it: its name without extension, its content as Base64 text. */
export interface BankFile {
  filename?: string;
  base64FileStr?: string;
}

interface Place {
  folder?: 'docs' | 'download';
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

/** The bank's receipt of a transfer, as a text to share or as a picture to keep. */
export interface TransferReceipt {
  Type: 'S' | 'D';
  ShareText?: string;
  DownloadResponse?: BankFile;
}

async function shareMessageFunc({
  Type,
  ShareText = '',
  DownloadResponse = {},
}: TransferReceipt): Promise<void> {
  if (Type === 'S') {
    const { ok } = await askPhone('nativeServiceExt', { action: 'native_shareText', textToShare: ShareText });
    if (!ok) await tell('PLQ-ERROR-001', 'Failed to share QR Code. Please try again later.');
  } else if (Type === 'D') {
    const isSaved = await saveAndOpen(DownloadResponse, 'jpg');
    // An iPhone offers to keep the picture when it shows it.
    if (!isSaved || isIOS()) return;
    if (await saveFile(DownloadResponse, 'jpg', { inDownloads: true })) {
      await tell('PLQ-INFORMATION', 'Receipt Downloaded in Gallery.');
    }
  }
}

const CommonFundTransfer = { shareMessageFunc };
publish(fernlight.app, { CommonFundTransfer });
type Published = typeof CommonFundTransfer;
declare module '../../runtime/namespace' {
  interface FundTransferSharing extends Published {}
  interface App {
    CommonFundTransfer: FundTransferSharing;
  }
}
