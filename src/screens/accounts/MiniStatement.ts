import type { AccountKind } from '../../bank/accounts.ts';
import { paintRows } from '../../kit/rows/rows.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { balanceLabel } from './shared/details.ts';
import { groupOf } from './shared/groups.ts';
import { fetchStatements, paintStatement } from './shared/miniStatements.ts';

export { showEntry } from './entrySheet.ts';

export function load_MiniStatement(): void {
  const { accountNo, accountBal, accountType } = Qzr.AcctDetails;
  paintRows('statementAccount', [
    ['Account number', accountNo],
    [balanceLabel(accountType as AccountKind), accountBal],
  ]);
  callGetMiniStatement();
}

export function callGetMiniStatement(): void {
  const { accountNo, accountType } = Qzr.AcctDetails;
  void fetchStatements(groupOf(accountType), () => paintStatement(accountNo));
  paintStatement(accountNo);
}

export const backPressed = wayBack({ screen: 'Accounts' });
