/*
 * Lists the saved payees that are active, once the newest set has been asked for.
 */
import type { UpiPayee } from '../../bank/upiPayees.ts';
import { fillList } from '../../kit/list/list.ts';
import type { CallOptions } from '../../shell/requests/callBank.ts';
import { showAgain } from '../../shell/requests/records.ts';
import { type PayeeType, savedPayees, shownPayees } from './shared/payees.ts';

/** Fills `SavedPayees` with the payees of the selected type, without those that are disabled. */
export async function showSavedPayees(selected: () => PayeeType, options?: CallOptions): Promise<void> {
  // `selected` is called at each repeat, so it follows a change of type.
  showAgain('upiPayees', () => showSavedPayees(selected, { background: true }));
  await savedPayees.latest(options);
  const isActive = ({ STATUS }: UpiPayee) => STATUS === '0';
  // `fillList` gets a falsy value if no payees are known, which differs from an empty list.
  fillList('payees', savedPayees.known() && shownPayees(selected()).filter(isActive));
}
