import { upi } from '../../../appconfig/bank/upi.ts';
import { askPhone } from '../../../bridge/askPhone.ts';
import { showQrCode } from '../../../kit/qrCode/qrCode.ts';
import { bankNow } from '../../../runtime/formats/bankNow.ts';
import { writeDate } from '../../../runtime/formats/dates.ts';
import { busyWhile } from '../../../shell/busy.ts';
import { isIOS } from '../../../shell/device/device.ts';
import { checkStorage, saveFile } from '../../../shell/documents/bankFiles.ts';
import { tell } from '../../../shell/question.ts';

interface Wanted {
  address: string;
  name: string;
  /** Plain. Left out if the payer decides how much. */
  amount?: string;
  remarks?: string;
}

/** What others scan to pay the customer. */
function codeText({ address, name, amount = '0.00', remarks = '' }: Wanted): string {
  const [payee, note] = [name || Qzr.custDetails.custName, remarks].map(encodeURIComponent);
  return `upi://pay?pa=${address}&pn=${payee}&mc=0000&tid=&tr=&tn=${note}&am=${amount}&cu=INR&refUrl=${upi.website}`;
}

/** Shows such a code. Returns its picture, or an empty text after telling the customer that there is none. */
export async function showCodeFor(id: ElementId, wanted: Wanted): Promise<string> {
  const picture = await busyWhile(showQrCode(id, codeText(wanted)));
  if (!picture) await tell('PLQ-ERROR-001', 'The QR code could not be created. Please try again.');
  return picture ?? '';
}

/** Saves the picture of a code among the customer's other pictures. */
export async function saveCode(picture: string): Promise<void> {
  const filename = `QRCode_${writeDate(bankNow(), 'ddMMyyyy_HHmmss')}`;
  const file = { filename, base64FileStr: picture };
  const filePath = await saveFile(file, 'jpg', { folder: 'QZRVRAL', inDownloads: true });
  const isInPhotos =
    filePath && isIOS()
      ? (await askPhone('nativeServiceExt', { action: 'saveFileToPhotos', pathToSave: filePath })).ok
      : Boolean(filePath);
  if (isInPhotos) {
    // A long path breaks after a slash, not within the file's name.
    const path = filePath!.replaceAll('/', '/\u200b');
    const place = isIOS() ? "It's among your photos." : `QR Image Path : <b>${path}</b>`;
    await tell('PLQ-INFORMATION', `QR code downloaded successfully!<br/> ${place}`);
  } else await tell('PLQ-ERROR-001', `The QR code could not be saved. ${checkStorage}`);
}
