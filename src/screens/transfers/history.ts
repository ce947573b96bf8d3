import { retrieve } from '../../runtime/store.ts';

/** Which transfers the customer wants to see. */
export interface HistoryQuery {
  /** The account that has paid. */
  accNo: string;
  fromDate: string;
  toDate: string;
  /** Their kind, as `typeTransfer` names it; empty for all. */
  custom: string;
}

/** What the customer has asked for last. */
export function lastQuery(): HistoryQuery | undefined {
  const kept = retrieve('HIST_STMT');
  return kept ? JSON.parse(kept) : undefined;
}

/** One transfer, as the bank has it on record. */
export interface LoggedTransfer {
  /** Reference number; empty where the transfer never got one. */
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
