import { wayBack } from '../../kit/views/wayBack.ts';
import { paintBalance } from './shared/details.ts';
import { groupOf } from './shared/groups.ts';
import { fetchStatements, paintStatement } from './shared/miniStatements.ts';

export { showEntry } from './entrySheet.ts';

export function load_MiniStatement(): void {
  paintBalance('statementAccount');
  callGetMiniStatement();
}

export function callGetMiniStatement(): void {
  const { accountNo, accountType } = Qzr.AcctDetails;
  void fetchStatements(groupOf(accountType), () => paintStatement(accountNo));
  paintStatement(accountNo);
}

export const backPressed = wayBack({ screen: 'Accounts' });
