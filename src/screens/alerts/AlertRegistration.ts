/*
 * Shows which alerts the selected account has, and hands that account to the form that changes
 * them. The enquiry runs once accounts are offered, and is also given to the chooser and to the
 * page's retry. Each run looks up the selected account afresh, so no state is kept between runs.
 */
import type { StatementChannel } from '../../bank/alerts.ts';
import { offerEverydayAccounts } from '../../kit/accounts/chooser.ts';
import { paintRows } from '../../kit/rows/rows.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { chosenAccount } from '../../shell/accounts/chosenAccount.ts';
import { rupees } from '../../shell/amounts/amountTexts.ts';
import { alertFrequencies, selectedAccountAlerts } from './shared/alerts.ts';
import { alertsForm } from './shared/screens.ts';

export const backPressed = wayBack();

export async function load_AlertRegistration(): Promise<void> {
  if (await offerEverydayAccounts(AlertEnquiry)) void AlertEnquiry();
}

export async function AlertEnquiry(): Promise<void> {
  // Clears the previous account's rows first, so they can't stand under another account while the
  // request runs or after it fails.
  paintRows('alerts', []);
  const alerts = await selectedAccountAlerts();
  // The failure notice is already showing, or the account has changed meanwhile and these rows
  // would belong to the wrong one.
  if (!alerts) return;
  // A frequency that isn't in the list is shown as the bank sent it.
  const often = alertFrequencies.find(({ val }) => val === alerts.frq)?.desc ?? alerts.frq;
  paintRows('alerts', [
    ['Balance', describe(alerts.bal, often)],
    ['Money received', describe(alerts.Credit, `From ${rupees(alerts.CRED)}`)],
    ['Money spent', describe(alerts.Debit, `From ${rupees(alerts.DEB)}`)],
  ]);
}

const ways: Partial<Record<StatementChannel, string>> = {
  BOTH: 'by SMS and e-mail',
  SMS: 'by SMS',
  EMAIL: 'by e-mail',
};

/**
 * `None` has no entry in `ways`, so `when` is dropped and the text is `No alerts`. `SMS` with
 * `Weekly` gives `Weekly, by SMS`.
 */
function describe(delivery: StatementChannel, when: string): string {
  const way = ways[delivery];
  return way ? `${when}, ${way}` : 'No alerts';
}

/** Opens the form for the selected account, the only one that can be changed there. */
export function confAlert(): void {
  const account = chosenAccount('FromAccRow');
  if (account) alertsForm.open(account.AccountNo);
}
