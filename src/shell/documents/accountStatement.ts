/*
 * Requests a CASA or loan statement from the bank and passes the file in the reply on to be saved
 * and opened; the function isn't exported, so other code reaches it through
 * `fernlight.app.common`.
 */
import { fernlight, publish } from '../../runtime/namespace';
import { retrieve } from '../../runtime/store';
import { callBank } from '../callBank';
import { tell } from '../question';
import { type BankFile, saveAndOpen } from './bankFiles';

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
  // Spreading `false` adds nothing, so a LOAN request carries neither the dates nor `TxnType`,
  // even though the caller has to pass dates.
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
    paint: true,
    result: { done: ['0'], otherCode: 'error' },
    failure: { otherStatus: ['QZR-LOGIN-TECH'] },
  });
  if (!reply) return;
  const { ExtensionType: extension, DownloadResponse: file } = reply;
  // The file's ending follows the reply, not the requested `format`: "XLSX" is saved as "xlsx". If
  // either member is missing, the customer reads a message instead.
  if (extension && file) {
    await saveAndOpen(file, extension.toLowerCase(), { folder: 'download', inDownloads: true });
  } else {
    await tell('QZR-LOGIN-TECH');
  }
}

/**
 * `Published` is derived from this object, so a function added here is both published and typed on
 * `Common`.
 */
const common = { CASALOANAcctStsDownload };
publish(fernlight.app.common, common);
type Published = typeof common;
declare module '../../runtime/namespace' {
  interface Common extends Published {}
}
