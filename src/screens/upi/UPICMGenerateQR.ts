import { paintRows } from '../../kit/rows/rows.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { rupees } from '../../shell/amountTexts.ts';
import { returnTo } from '../../shell/screens.ts';
import { saveCode, showCodeFor } from './shared/ownCode.ts';

let picture = '';

export async function UPICMGenerateQR_Shown(): Promise<void> {
  const { Payeeaddr = '', Payeename = '', PayerAmount, Remarks } = Qzr.UPIDetails.UPICollectReq;
  paintRows('requestRows', [
    ['Receive in', Payeeaddr],
    ['Remarks', Remarks],
    ['Amount', rupees(PayerAmount), { total: true }],
  ]);
  const wanted = { address: Payeeaddr, name: Payeename, amount: PayerAmount, remarks: Remarks };
  picture = await showCodeFor('requestCode', wanted);
  if (!picture) leave();
}

export const saveRequestCode = (): Promise<void> => saveCode(picture);

function leave(): void {
  returnTo(Qzr.UPIDetails.UPICollectReq.GenerateQRReqFrom || 'UPICollectOptions');
}

export const backPressed = wayBack(leave);
