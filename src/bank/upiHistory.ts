import { type UpiChange, type UpiService, usualUpi } from './upi.ts';

/** A payment or a request for money in the customer's history. */
export interface PastPayment {
  TRANSACTIONID: string;
  /** "24.12.2026" */
  TRANSACTIONDATE: string;
  /** "15:05:09", if the bank still knows it. */
  TRANSACTIONTIME?: string;
  /** The payment's reference at both banks, as the customer read it when paying. */
  REFERENCENO?: string;
  PAYERADDR: string;
  PAYERNAME: string;
  PAYEEADDR: string;
  /** The network doesn't know everybody by name. */
  PAYEENAME?: string | null;
  PAYERAMOUNT: string;
  REMARKS: string;
  /** "PAY" or "COLLECT", and "SUCCESS" and so on, in upper or lower case. */
  TRANSACTIONTYPE: string;
  STATUSDESC: string;
  /** The customer's query about it; "0" without one. */
  TICKETREFID: string;
}

/** Somebody asks the customer for money. */
export interface PendingRequest {
  TRANSACTIONID: string;
  TRANSACTIONTYPE: string;
  /** The customer's own address. */
  PAYERADDR: string;
  PAYERNAME: string;
  PAYEEADDR: string;
  PAYEENAME: string;
  MINAMOUNT: string;
  EXIPRYDATETIME: string;
}

export interface UpiQuery {
  TICKETREFID: string;
  TICKETREQUESTEDON: string;
  TICKETSTATUS?: string;
  TRANSACTIONID: string;
  REMARKS: string;
}

export const listUpiPayments: UpiService<
  { FromDate: string; ToDate: string; MobileNo: string },
  PastPayment[]
> = {
  name: 'UPITransactionHistory',
  callId: 'UPITxnHistory',
  node: 'TransactionHistory',
  ...usualUpi,
};

export const listRequests: UpiService<{ MobileNo: string }, PendingRequest[]> = {
  name: 'UPICollectDetails',
  node: 'CollectDetails',
  ...usualUpi,
};

/** How many of them wait for the customer. */
export const countRequests: UpiService<{ MobileNo: string }, string> = {
  name: 'UPICollectCount',
  node: 'CollectCount',
  ...usualUpi,
};

/** An address that can't ask one of the customer's for money. */
export interface BlockedAddress {
  PAYERADDR: string;
  PAYEEADDR: string;
}

export const blockAddress: UpiChange<{ PayerAddr: string; PayeeAddr: string; MobileNo: string }> = {
  name: 'UPIBlockVPA',
  node: 'BlockVPA',
  changes: ['blockedUpiIds'],
  ...usualUpi,
};

export const listBlocked: UpiService<{ MobileNo: string }, BlockedAddress[]> = {
  name: 'UPIBlockedVPAList',
  node: 'BlockedVPAList',
  ...usualUpi,
};

export const raiseQuery: UpiChange<
  { TransactionId: string; Remarks: string; MobileNo: string },
  { TICKETREFID?: string }
> = { name: 'UPIRaiseTicket', node: 'RaiseTicket', changes: [], ...usualUpi };

export const listUpiQueries: UpiService<{ MobileNo: string }, UpiQuery[]> = {
  name: 'UPIGetTicket',
  node: 'GetTicket',
  ...usualUpi,
};
