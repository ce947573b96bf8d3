import {
  type Answer,
  type BankFile,
  codes,
  found,
  lookedUp,
  meant,
  type Reason,
  reasonOf,
  statuses,
  technical,
} from './answers.ts';
import type { Envelope, Enveloped } from './envelope.ts';
import type { CustomerId, UserId } from './ids.ts';
import type { Service } from './service.ts';

export interface StatementEntry {
  transDate: string;
  transDesc: string;
  /** "Dr" for money that left the account, "Cr" for money that came. */
  transType: string;
  transAmount: string;
  transRefNo: string;
  /** What the account held afterwards. */
  transBalance: string;
}

export interface MiniStatement {
  AcctDet: string;
  MiniStmt: StatementEntry[];
}

/** The latest movements on all accounts of a kind. */
export const fetchMovements: Service<
  Envelope<{ Option: string; Custid: CustomerId }>,
  Enveloped<MiniStatement[]>
> = { name: 'MiniStatement_Req', callId: 'MiniStatement', says: (reply) => lookedUp(reply) };

export const fetchLoanMovements: Service<{ custId: UserId }, { response?: MiniStatement[] }> = {
  name: 'CasaLoanStatementView',
  callId: '',
  says: ({ response }) => found(response),
};

export type Direction = 'Both' | 'Credit' | 'Debit';

/** Days are written as "05-Sep-2026". */
interface Selection {
  accountNumber: string;
  fromDate: string;
  toDate: string;
  TxnType: Direction;
}

export const fetchStatement: Service<
  Selection & { appId: 'QZRLogin'; custId: UserId; appVersion: string },
  { response?: { AccountStatement?: StatementEntry[] } | '' }
> = {
  name: 'CasaAccountStatementView',
  callId: '',
  says: ({ response }) => found(response, ({ AccountStatement: entries }) => entries),
};

/** Has a statement sent to the customer's own address. */
export const mailStatement: Service<
  Envelope<{ Option: 'EmailAcctstmt'; selAcct: string; fromDate: string; ToDate: string }>,
  Enveloped<string>
> = {
  name: 'EmailStatement_Req',
  callId: 'EmailStatement',
  says: ({ OMBRINMOBRES: { Response } }) => ({
    verdict: meant(Response, statuses),
    notice: ['PLQ-ERROR', 'There is no statement for this account.', { title: 'Email Statement' }],
  }),
};

export const downloadStatement: Service<
  { ExtensionType: 'PDF' | 'XLSX'; AppId: string; AppVersion: string } & (
    | ({ Type: 'CASA' } & Selection)
    | { Type: 'LOAN'; accountNumber: string }
  ),
  Answer & { ExtensionType?: 'PDF' | 'XLSX'; DownloadResponse?: BankFile }
> = {
  name: 'CASALOANStatementDownload',
  callId: 'CASALOANAcctStsDownload',
  says: ({ ExtensionType, DownloadResponse, ...answer }) => {
    const verdict = meant(answer.statusCode, codes);
    const isWhole = ExtensionType && DownloadResponse;
    return { verdict: verdict === 'success' && !isWhole ? undefined : verdict, ...reasonOf(answer) };
  },
  failure: { otherStatus: technical },
};

/** Whether a fixed deposit has a receipt. */
export interface DepositReceipt {
  Account: string;
  isTDEreceiptAvail: 'Y' | 'N';
  ProductCode: string;
}

export const fetchReceipts: Service<
  { TDEreceipt: { Type: 'INIT' } },
  Answer & { response: DepositReceipt[] }
> = {
  name: 'DownloadTDEreceipt',
  callId: '',
  says: ({ statusCode }) => ({ verdict: meant(statusCode, codes) }),
};

export const downloadReceipt: Service<
  { TDEreceipt: { TDAccntNum: string; TDProdCode: string } },
  Answer & { FinalResponse?: BankFile }
> = {
  name: 'DownloadTDEreceipt',
  callId: '',
  says: ({ FinalResponse: file, ...answer }) => {
    const verdict = meant(answer.statusCode, codes);
    return { verdict: verdict === 'success' && !file ? undefined : verdict, ...reasonOf(answer) };
  },
  failure: { otherStatus: technical },
};

/** Whether the bank sends a statement by post. The text with a yes may be something that the customer must agree to. */
export const checkPost: Service<
  {
    appReq: { ServiceName: 'Physical_Statement'; FromDate: string; ToDate: string; accNo: string };
    srxfnxds: 'MLN_UNB_KOX_TAS_IHZ';
    appVersion: string;
  },
  { appRes: Reason & { Status: string; PostalCharge?: string } }
> = {
  name: 'PostLoginWorkflowWrapper',
  says: ({ appRes: answer }) => ({
    verdict: meant(answer.Status, { '0': 'success' }, 'failure'),
    ...reasonOf(answer),
  }),
};
