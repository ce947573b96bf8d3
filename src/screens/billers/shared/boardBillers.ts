import { type BoardBiller, boardKind } from '../../../bank/electricityBoard.ts';
import type { PayeeRecord } from '../../../bank/payees.ts';
import { knownPayees } from '../../payees/shared/payees.ts';

/** The saved consumers, from the list of payees that was fetched last. */
export function boardBillers(): BoardBiller[] {
  const payees: (PayeeRecord | BoardBiller)[] = knownPayees();
  return payees.filter((payee) => payee.bentype === boardKind);
}
