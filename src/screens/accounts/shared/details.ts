import type { AccountKind, AccountRecord } from '../../../bank/accounts.ts';
import { paintRows } from '../../../kit/rows/rows.ts';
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
export function takeAccount({ Accountno, BalAvailable, CurrencyCode }: AccountRecord): void {
  store('CURRENCY', CurrencyCode);
  Object.assign(Qzr.AcctDetails, {
    accountNo: Accountno,
    accountBal: money(BalAvailable, CurrencyCode),
  });
}

/** The account selected last. */
function takenAccount(): AccountRecord | undefined {
  return Qzr.AccountList.find(({ Accountno }) => Accountno === Qzr.AcctDetails.accountNo);
}

export function openDetails(account: AccountRecord): void {
  const screen = screens[account.Flg];
  if (!screen) return;
  takeAccount(account);
  if (screen === 'SavingAccDetails') Qzr.AcctDetails.accountType = account.Flg;
  openScreen(screen);
}

export const leaveDetails = wayBack();

const balances: Partial<Record<AccountKind, string>> = {
  RD: 'Deposit amount',
  TD: 'Deposit amount',
  LN: 'Outstanding balance',
};

export const balanceLabel = (kind: AccountKind): string => balances[kind] ?? 'Available balance';

/** Fills the page of one account. */
export function paintDetails(): void {
  paintAccount();
  onNewBalances(paintAccount);
}

function paintAccount(): void {
  const account = takenAccount();
  if (!account) return;
  const { Flg: kind, CurrencyCode, BalAvailable, NetWithdrawablebalance } = account;
  paintRows('accountRows', [
    ['Account number', account.Accountno],
    ['Product', account.Productname],
    [balanceLabel(kind), money(BalAvailable, CurrencyCode)],
    !(kind in balances) && ['Withdrawable balance', money(NetWithdrawablebalance, CurrencyCode)],
    ['Branch', account.BRANCH_DET],
    ['IFSC', account.IFSC_CODE],
  ]);
}

/** Opens a service for the account of the page. */
export function openForAccount(screen: string): void {
  openScreen(screen);
}
