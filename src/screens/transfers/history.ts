import { retrieve } from '../../runtime/store.ts';

export interface TransferQuery {
  /** The account that paid. */
  accNo: string;
  fromDate: string;
  toDate: string;
  /** The network or kind of the transfers; empty for all. */
  custom: string;
}

export function lastQuery(): TransferQuery | undefined {
  const kept = retrieve('HIST_STMT');
  return kept ? JSON.parse(kept) : undefined;
}
