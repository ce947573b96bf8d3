/*
 * Mails the statement of one account for a period that the customer sets. The period starts as the
 * last 30 days, both when the screen is shown and when the account changes. A tap on the button
 * checks the period, then the account, and sends the order only with both.
 */
import { offerEverydayAccounts } from '../../kit/accounts/chooser.ts';
import { checkedPeriod, limitPeriod, setLastDays } from '../../kit/period/period.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { chosenAccount } from '../../shell/accounts/chosenAccount.ts';
import { bankDay, emailStatement } from './statements.ts';

const fields: [string, string] = ['fromDate', 'toDate'];

export const backPressed = wayBack({ screen: 'Services' });

export function EmailStatement_Shown(): void {
  // The period starts again for each account.
  void offerEverydayAccounts(setdate);
  limitPeriod(undefined, fields);
  // Sets the dates at once, without waiting for the accounts to be offered.
  setdate();
}

export const setdate = (): void => setLastDays(30, fields);

export async function launchEmailStmt(): Promise<void> {
  const wrongOrder = 'Please select FromDate which should be less than to ToDate.';
  const period = await checkedPeriod(wrongOrder, fields);
  const account = chosenAccount('FromAccRow');
  if (!period || !account) return;
  const { from, to } = period;
  await emailStatement({ accNo: account.AccountNo, fromDate: bankDay(from), toDate: bankDay(to) });
}
