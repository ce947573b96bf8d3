import { showQrCode } from '../../kit/qrCode/qrCode.ts';
import { paintRows } from '../../kit/rows/rows.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { rupees } from '../../shell/amountTexts.ts';
import { busyWhile } from '../../shell/busy.ts';
import { tell } from '../../shell/question.ts';
import { returnTo } from '../../shell/screens.ts';
import { codeText, saveCode } from './shared/ownCode.ts';

let picture = '';

export async function UPICMGenerateQR_Shown(): Promise<void> {
  const { Payeeaddr = '', Payeename = '', PayerAmount, Remarks } = Qzr.UPIDetails.UPICollectReq;
  paintRows('requestRows', [
    ['Receive in', Payeeaddr],
    ['Remarks', Remarks],
    ['Amount', rupees(PayerAmount), { total: true }],
  ]);
  const text = codeText({ address: Payeeaddr, name: Payeename, amount: PayerAmount, remarks: Remarks });
  picture = (await busyWhile(showQrCode('requestCode', text))) ?? '';
  if (!picture) {
    await tell('PLQ-ERROR-001', 'The QR code could not be created. Please try again.');
    leave();
  }
}

export const saveRequestCode = (): Promise<void> => saveCode(picture);

function leave(): void {
  returnTo(Qzr.UPIDetails.UPICollectReq.GenerateQRReqFrom || 'UPICollectOptions');
}

export const backPressed = wayBack(leave);
