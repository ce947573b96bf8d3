/*
 * Opens the page of an account and paints its rows. `showAccountDetails` picks the screen by kind
 * and gives it the account; once the page is shown, the function made by `paintDetails` reads that
 * account back. Both painters go through `showAccount`, which paints from the customer's account
 * list and paints again when newer balances come.
 */
import type { AccountKind, AccountRecord } from '../../../bank/accounts.ts';
import { paintRows, type Row } from '../../../kit/rows/rows.ts';
import { wayBack } from '../../../kit/views/wayBack.ts';
import { showNewBalances } from '../../../shell/accounts/list.ts';
import { money } from '../../../shell/amounts/amountTexts.ts';
import type { ScreenOnlyWith } from '../../../shell/navigation/given.ts';
import { accountDetails } from './screens.ts';

/**
 * Five kinds lead to the same page. A kind that has no screen opens nothing, without an error.
 */
export const showAccountDetails = (account: AccountRecord): void =>
  accountDetails[account.Flg]?.open(account);

export const leaveDetails = wayBack();

/**
 * This table has two uses: it names the balance, and `paintDetails` leaves out the withdrawable
 * balance for the kinds listed here. Adding a kind changes both.
 */
const balances: Partial<Record<AccountKind, string>> = {
  RD: 'Deposit amount',
  TD: 'Deposit amount',
  LN: 'Outstanding balance',
};

export const balanceLabel = (kind: AccountKind): string => balances[kind] ?? 'Available balance';

/** Shows what is known about an account. Newer balances replace those that the customer sees. */
function showAccount(id: ElementId, tapped: AccountRecord, rowsOf: (account: AccountRecord) => Row[]): void {
  // The account is looked up by number on each run, because the tapped record may hold an old
  // balance. If the list no longer has it, the rows stay as they are.
  const paint = () => {
    const account = Qzr.AccountList.find(({ Accountno }) => Accountno === tapped.Accountno);
    if (account) paintRows(id, rowsOf(account));
  };
  // The balances already known appear at once; the same function then serves for the newer ones.
  paint();
  showNewBalances(paint);
}

/** Heads a page about an account. */
export function paintBalance(id: ElementId, account: AccountRecord): void {
  showAccount(id, account, ({ Accountno, Flg, BalAvailable, CurrencyCode }) => [
    ['Account number', Accountno],
    [balanceLabel(Flg), money(BalAvailable, CurrencyCode)],
  ]);
}

/** Fills the page of an account. */
export const paintDetails = (screen: ScreenOnlyWith<AccountRecord>) => (): void =>
  showAccount('accountRows', screen.given(), (account) => [
    ['Account number', account.Accountno],
    ['Product', account.Productname],
    [balanceLabel(account.Flg), money(account.BalAvailable, account.CurrencyCode)],
    !(account.Flg in balances) && [
      'Withdrawable balance',
      money(account.NetWithdrawablebalance, account.CurrencyCode),
    ],
    ['Branch', account.BRANCH_DET],
    ['IFSC', account.IFSC_CODE],
  ]);
