import { paintRows } from '../../kit/rows/rows';
import { wayBack } from '../../kit/views/wayBack';
import { fernlight } from '../../runtime/namespace';
import { retrieve } from '../../runtime/store';
import type { AccountKind } from '../../shell/accounts/record';
import { currencySymbol } from '../../shell/amounts';
import { endBusy } from '../../shell/busy';
import { balanceLabel } from './shared/details';
import { groupOf } from './shared/groups';
import { fetchStatements, paintStatement } from './shared/miniStatements';

export { showEntry } from './entrySheet';

export function load_MiniStatement(): void {
  const { accountNo, accountBal, accountType } = Qzr.AcctDetails;
  paintRows('statementAccount', [
    ['Account number', accountNo],
    [
      balanceLabel(accountType as AccountKind),
      `${currencySymbol(retrieve('CURRENCY') || 'INR')} ${accountBal}`,
    ],
  ]);
  callGetMiniStatement();
}

export function MiniStatement_Shown(): void {
  fernlight.app.appUtilitiesInit();
  endBusy();
}

export function callGetMiniStatement(): void {
  const { accountNo, accountType } = Qzr.AcctDetails;
  fetchStatements(groupOf(accountType), () => {
    if (fernlight.data.scrid === 'MiniStatement') paintStatement(accountNo);
  });
  paintStatement(accountNo);
}

export const backPressed = wayBack({ screen: 'Accounts', search: false });
