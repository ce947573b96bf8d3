import { type BoardBiller, boardKind } from '../../../bank/electricityBoard.ts';
import type { PayeeRecord } from '../../../bank/payees.ts';
import { payees } from '../../payees/shared/payees.ts';

/** The saved consumers, who are payees of their own kind. */
export async function boardBillers(): Promise<BoardBiller[]> {
  const known: (PayeeRecord | BoardBiller)[] = (await payees.latest({ silent: true })) ?? [];
  return known.filter((payee) => payee.bentype === boardKind);
}
