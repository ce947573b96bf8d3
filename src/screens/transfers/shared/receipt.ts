import { type TransferReceipt, writeReceipt } from '../../../bank/transfers.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { isIOS } from '../../../shell/device/device.ts';
import { shareText } from '../../../shell/device/shareText.ts';
import { saveAndOpen, saveFile } from '../../../shell/documents/bankFiles.ts';
import { tell } from '../../../shell/question.ts';
import { callBank } from '../../../shell/requests/callBank.ts';

/** Shares or downloads the receipt of a transfer, which the bank writes. */
export async function exportReceipt(
  type: 'S' | 'D',
  kind: 'W' | 'O' | 'M',
  transfer: { amount: string; bankName?: string },
  result: object,
): Promise<void> {
  const request = {
    Type: type,
    TranscationType: kind,
    OtherBankName: transfer.bankName,
    RequestTxnObj: transfer,
    Request3FResponse: result,
    Appversion: fernlight.plugin.getAppversion(),
  };
  const reply = await callBank(writeReceipt, request);
  if (reply) await passToPhone(reply);
}

async function passToPhone({ Type, ShareText = '', DownloadResponse = {} }: TransferReceipt): Promise<void> {
  if (Type === 'S') {
    await shareText(ShareText, 'Failed to share QR Code. Please try again later.');
  } else if (Type === 'D') {
    // An iPhone offers to keep the picture when it shows it. Other phones may never say that it is open.
    const isKept = !isIOS() && (await saveFile(DownloadResponse, 'jpg', { inDownloads: true }));
    if (isKept) void tell('PLQ-INFORMATION', 'Receipt Downloaded in Gallery.');
    await saveAndOpen(DownloadResponse, 'jpg');
  }
}

publish(fernlight.app, {
  CommonFundTransfer: { DownloadShareinitcall: exportReceipt, shareMessageFunc: passToPhone },
});
