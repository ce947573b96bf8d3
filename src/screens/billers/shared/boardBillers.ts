import type { PayeeRecord } from '../../../bank/payees.ts';
import { knownPayees } from '../../payees/shared/payees.ts';

/** How the list of payees marks consumers of the electricity board. */
export const boardKind = 'T';

/** A consumer whom the customer has saved. */
export interface BoardBiller {
  bentype: typeof boardKind;
  nickname: string;
  /** His number, with the region's code in front. */
  benaccno: string;
  /** The region behind its code, as "01-Chennai North". */
  branchname: string;
  /** His name. */
  payeeadd1: string;
}

/** The saved consumers as they were fetched last, with all payees. */
export function boardBillers(): BoardBiller[] {
  const payees: (PayeeRecord | BoardBiller)[] = knownPayees();
  return payees.filter((payee) => payee.bentype === boardKind);
}
