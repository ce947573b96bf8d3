import type { AccountKind, AccountRecord } from '../../../bank/accounts.ts';
import { paintRows, type Row } from '../../../kit/rows/rows.ts';
import { wayBack } from '../../../kit/views/wayBack.ts';
import { store } from '../../../runtime/store.ts';
import { onNewBalances } from '../../../shell/accounts/list.ts';
import { money } from '../../../shell/amountTexts.ts';
import { openScreen } from '../../../shell/screens.ts';
import { belongsTo } from '../../../shell/session/owners.ts';

belongsTo('session', { keys: ['CURRENCY'] });

belongsTo('customer', {
  members: () => ({ AcctDetails: { availableBalance: '', accountNo: '', accountType: '' } }),
});

const screens: Record<AccountKind, string> = {
  SB: 'SavingAccDetails',
  CA: 'SavingAccDetails',
  OD: 'SavingAccDetails',
  CC: 'SavingAccDetails',
  OT: 'SavingAccDetails',
  RD: 'RDDepositAccountDetails',
  TD: 'TermDepositAccountDetails',
  LN: 'LoanAccountDetails',
};

/** Passes an account to the screens with its details. */
export function takeAccount({ Accountno, CurrencyCode, Flg }: AccountRecord): void {
  store('CURRENCY', CurrencyCode);
  Object.assign(Qzr.AcctDetails, { accountNo: Accountno, accountType: Flg });
}

export function showAccountDetails(account: AccountRecord): void {
  const screen = screens[account.Flg];
  if (!screen) return;
  takeAccount(account);
  openScreen(screen);
}

export const leaveDetails = wayBack();

const balances: Partial<Record<AccountKind, string>> = {
  RD: 'Deposit amount',
  TD: 'Deposit amount',
  LN: 'Outstanding balance',
};

export const balanceLabel = (kind: AccountKind): string => balances[kind] ?? 'Available balance';

/** Shows what is known about an account. Newer balances replace those that the customer sees. */
function showAccount(id: string, number: string, rowsOf: (account: AccountRecord) => Row[]): void {
  const paint = () => {
    const account = Qzr.AccountList.find(({ Accountno }) => Accountno === number);
    if (account) paintRows(id, rowsOf(account));
  };
  paint();
  onNewBalances(paint);
}

/** Heads a page about an account: the one selected last, unless `number` names another. */
export function paintBalance(id: string, number = Qzr.AcctDetails.accountNo): void {
  showAccount(id, number, ({ Accountno, Flg, BalAvailable, CurrencyCode }) => [
    ['Account number', Accountno],
    [balanceLabel(Flg), money(BalAvailable, CurrencyCode)],
  ]);
}

/** Fills the page of the account selected last. */
export function paintDetails(): void {
  showAccount('accountRows', Qzr.AcctDetails.accountNo, (account) => [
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
}
