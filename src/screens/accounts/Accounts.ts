/*
 * Fills the account overview and opens what the customer taps in it. On loading, the lists are
 * painted from the accounts that findAccounts gives, and paintAccounts is handed on so that newer
 * balances can repaint them. The two open functions get the account's record back from the tapped
 * element.
 */
import type { AccountRecord } from '../../bank/accounts.ts';
import { recordOf } from '../../kit/list/list.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { setText } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { findAccounts } from '../../shell/accounts/debit.ts';
import { showNewBalances } from '../../shell/accounts/list.ts';
import { money } from '../../shell/amounts/amountTexts.ts';
import { hundredths, plainAmount } from '../../shell/amounts/moneySums.ts';
import { loanStatement } from '../loans/shared/screens.ts';
import { accountLists } from './accountLists.ts';
import { showAccountDetails } from './shared/details.ts';
import { latestEntries } from './shared/screens.ts';

export function load_Accounts(): void {
  paintAccounts();
  showNewBalances(paintAccounts);
}

function paintAccounts(): void {
  const { data } = fernlight;
  // The loop stores every list before the one loadData call below, which covers them all by their
  // shared interface name.
  for (const { node, kind } of accountLists) {
    const accounts = findAccounts({ kinds: [kind] });
    data.scrdata[node] = accounts;
    showIf(accounts.length > 0, `${node}_section`);
    setText(`${node}_balance`, totalOf(accounts));
    setText(`${node}_count`, String(accounts.length));
  }
  data.loadData('AccountListcustom');
}

/** One sum for each currency. */
function totalOf(accounts: AccountRecord[]): string {
  const totals = new Map<string, number>();
  for (const { CurrencyCode: currency, BalAvailable } of accounts) {
    // The || also catches NaN, which ?? would let through: one unreadable balance then adds
    // nothing, instead of spoiling its currency's total.
    totals.set(currency, (totals.get(currency) ?? 0) + (hundredths(BalAvailable) || 0));
  }
  // A Map keeps insertion order, so accounts in INR, USD and INR give two sums, INR first.
  return [...totals].map(([currency, total]) => money(plainAmount(total), currency)).join(', ');
}

export function openAccountDetails(row: Element): void {
  showAccountDetails(recordOf<AccountRecord>(row));
}

export function openAccountStatement(control: Element): void {
  const account = recordOf<AccountRecord>(control);
  // A loan has a statement screen of its own; an account with any other Flg opens latestEntries.
  (account.Flg === 'LN' ? loanStatement : latestEntries).open(account);
}
