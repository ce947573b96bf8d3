import type { AccountRecord } from '../../bank/accounts.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { paintBalance } from './shared/details.ts';
import { groupOf } from './shared/groups.ts';
import { fetchStatements, paintStatement } from './shared/miniStatements.ts';

export { showEntry } from './entrySheet.ts';

/** Its own account: a link may have led to the details of another since the customer was here. */
const { Accountno = '', Flg = 'SB' }: Partial<AccountRecord> = Qzr.miniStatement.account ?? {};

export function load_MiniStatement(): void {
  paintBalance('statementAccount', Accountno);
  callGetMiniStatement();
}

export function callGetMiniStatement(): void {
  void fetchStatements(groupOf(Flg), () => paintStatement(Accountno));
  paintStatement(Accountno);
}

export const backPressed = wayBack({ screen: 'Accounts' });
