/*
 * Fetches documents from the bank and hands their content to `saveAndOpen`. Statements go to the
 * customer's downloads as PDF or XLSX, deposit receipts are saved as PDF. Without a reply both
 * functions stop and nothing is saved.
 */
import { downloadReceipt, downloadStatement } from '../../../bank/statements.ts';
import { fernlight } from '../../../runtime/namespace.ts';
import { reportTap } from '../../../shell/analytics.ts';
import { saveAndOpen } from '../../../shell/documents/bankFiles.ts';
import { callBank } from '../../../shell/requests/callBank.ts';
import type { ShownStatement } from './screens.ts';

/** Saves a statement from the bank to the customer's downloads, and opens it. */
export async function downloadEntries(
  { accNo: accountNumber, fromDate, toDate, direction: TxnType }: ShownStatement,
  ExtensionType: 'PDF' | 'XLSX',
): Promise<void> {
  // Both functions are taken off the plugin and called on their own, so they must not rely on
  // `this`.
  const { appId, getAppversion } = fernlight.plugin;
  const request = {
    Type: 'CASA' as const,
    ExtensionType,
    accountNumber,
    fromDate,
    toDate,
    TxnType,
    AppId: appId(),
    AppVersion: getAppversion(),
  };
  const reply = await callBank(downloadStatement, request);
  if (!reply) return;
  // The file is named after the type that the bank reports, not the one requested; "XLSX" becomes
  // "xlsx".
  const extension = reply.ExtensionType!.toLowerCase();
  await saveAndOpen(reply.DownloadResponse!, extension, { folder: 'download', inDownloads: true });
}

/** Saves and opens the receipt of a fixed deposit. */
export async function downloadDepositReceipt(account: string, productCode: string): Promise<void> {
  const request = { TDEreceipt: { TDAccntNum: account, TDProdCode: productCode } };
  const reply = await callBank(downloadReceipt, request);
  if (!reply) return;
  // Unlike a plain tap, this counts once the bank has replied, so failed requests are left out.
  reportTap('e_receipt_download');
  await saveAndOpen(reply.FinalResponse!, 'pdf');
}
