import { fernlight, publish } from '../../../runtime/namespace.ts';
import { retrieve } from '../../../runtime/store.ts';
import { reportTap } from '../../../shell/analytics.ts';
import { type CallOptions, callBank } from '../../../shell/callBank.ts';
import { type BankFile, saveAndOpen } from '../../../shell/documents/bankFiles.ts';
import { tell } from '../../../shell/question.ts';

/** How the bank says that it has no document, and why. */
const refusals: CallOptions = {
  paint: true,
  result: { done: ['0'], otherCode: 'error' },
  failure: { otherStatus: ['QZR-LOGIN-TECH'] },
};

interface Reply {
  ExtensionType: 'PDF' | 'XLSX';
  DownloadResponse: BankFile;
}

/** Puts a statement that the bank writes among the customer's downloads, and opens it. */
async function CASALOANAcctStsDownload(
  type: 'CASA' | 'LOAN',
  format: 'PDF' | 'XLSX',
  fromDate: string,
  toDate: string,
  accountNumber: string,
): Promise<void> {
  const { appId, getAppversion } = fernlight.plugin;
  const request = {
    Type: type,
    ExtensionType: format,
    accountNumber,
    ...(type === 'CASA' && { fromDate, toDate, TxnType: retrieve('TRANSTYPEACCOUNT') ?? '' }),
    AppId: appId(),
    AppVersion: getAppversion(),
  };
  const reply = await callBank<Reply>('CASALOANStatementDownload', request, {
    callId: 'CASALOANAcctStsDownload',
    ...refusals,
  });
  if (!reply) return;
  const { ExtensionType: extension, DownloadResponse: file } = reply;
  if (extension && file) {
    await saveAndOpen(file, extension.toLowerCase(), { folder: 'download', inDownloads: true });
  } else {
    await tell('QZR-LOGIN-TECH');
  }
}

/** Saves and opens the receipt of a fixed deposit. */
async function downloadERecipt(account: string, productCode: string): Promise<void> {
  const request = { TDEreceipt: { TDAccntNum: account, TDProdCode: productCode } };
  const reply = await callBank('DownloadTDEreceipt', request, { callId: '', ...refusals });
  if (!reply) return;
  reportTap('e_receipt_download');
  if (reply.FinalResponse) await saveAndOpen(reply.FinalResponse, 'pdf');
  else await tell('QZR-LOGIN-TECH');
}

const common = { CASALOANAcctStsDownload, downloadERecipt };
publish(fernlight.app.common, common);
type Published = typeof common;
declare module '../../../runtime/namespace.ts' {
  interface Common extends Published {}
}
