import { listed, lookedUp } from './answers.ts';
import type { Envelope, Enveloped } from './envelope.ts';
import type { Notice, Service } from './service.ts';

export interface LoggedTransfer {
  /** Reference number; empty if the transfer never got one. */
  transId: string;
  transDate: string;
  transType: string;
  status: string;
  /** Negative for money that left the account. */
  transAmount: string;
  /** Number of the account that got the money, "~" and its holder. */
  credit: string;
  remarks?: string;
}

/** The log leaves out details that a transfer never got. */
export const fetchTransfers: Service<
  { debitAccountNo: string; fromDate: string; toDate: string },
  { transDetails?: Partial<LoggedTransfer>[] }
> = {
  name: 'FetchTransAuditLog',
  says: (answer) => ({ verdict: listed(answer, answer.transDetails) }),
};

export const fetchTransferStatus: Service<
  { accountNo: string; retRefNumber: string },
  { statusCode: string; responseDesc?: string }
> = {
  name: 'TransactionStatusImpl',
  says: ({ statusCode }) => ({
    verdict: statusCode === '1' ? 'failure' : 'success',
    notice: ['QZR-TRANSASTATUS_ERROR'],
  }),
};

/** A transfer to another bank, and how far it has come. */
export interface DomesticTransfer {
  date: string;
  payee: string;
  kind: string;
  reference: string;
  amount: string;
  status: string;
}

export const fetchDomesticTransfers: Service<
  Envelope<{ Option: 'domtrf'; selAcct: string }>,
  Enveloped<{ Transfers: DomesticTransfer[] }>
> = {
  name: 'DomesticTransferEnquiry_Req',
  says: (answer) => lookedUp(answer, ({ Transfers }) => Transfers),
};

const unheard: Notice = ['PLQ-ERROR', 'Not able to connect to external system.'];

/** The transfers come as a text. If the code isn't "71", that text says why there are none. */
export const fetchImpsTransfers: Service<
  { getOMBRINMOBAPP_IMPSDetails: { OMBRINEREQUEST: { RequestID: 'MMID' | 'IFSC' } } },
  Enveloped<{ ResponseCode: string; ResponseDesc?: string }>
> = {
  name: 'IMPSStat',
  failure: { any: 'own text', withoutText: unheard, network: unheard, otherStatus: unheard },
};
