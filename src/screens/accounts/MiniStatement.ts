/*
 * Shows the latest entries of one account that another screen passed on. The fetch is for the
 * account's whole group, but the painting picks out this account by number.
 */
import { wayBack } from '../../kit/views/wayBack.ts';
import { paintBalance } from './shared/details.ts';
import { groupOf } from './shared/groups.ts';
import { fetchStatements, paintStatement } from './shared/miniStatements.ts';
import { latestEntries } from './shared/screens.ts';

export { showEntry } from './entrySheet.ts';

const account = latestEntries.given();

export function load_MiniStatement(): void {
  paintBalance('statementAccount', account);
  showEntries();
}

function showEntries(): void {
  // Handed to the fetch as its callback and also called directly, so the page is painted without
  // waiting for the bank.
  const paint = () => paintStatement(account.Accountno);
  void fetchStatements(groupOf(account.Flg), paint);
  paint();
}

export { showEntries as callGetMiniStatement };

export const backPressed = wayBack({ screen: 'Accounts' });
