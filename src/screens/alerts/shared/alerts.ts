import { type AlertSettings, fetchAlerts } from '../../../bank/alerts.ts';
import { hide, show } from '../../../runtime/page/visibility.ts';
import { chosenAccount } from '../../../shell/accounts/chosenAccount.ts';
import { callEnvelope, openEnvelope } from '../../../shell/requests/envelope.ts';
import { fetchRecords } from '../../../shell/requests/fetchRecords.ts';

export const alertFrequencies = [
  { val: 'DAILY', desc: 'Daily' },
  { val: 'WEEKLY', desc: 'Weekly' },
  { val: 'FORTNIGHTLY', desc: 'Fortnightly' },
  { val: 'MONTHLY', desc: 'Monthly' },
];

/** The bank sends no record for an account without alerts. */
const allOff: AlertSettings = {
  Debit: 'None',
  Credit: 'None',
  bal: 'None',
  frq: '',
  CRED: '',
  DEB: '',
};

/**
 * Returns the alerts of the selected account. Undefined if they can't be fetched, which the page then says, or if the
 * customer has selected another account by then.
 */
export async function selectedAccountAlerts(): Promise<AlertSettings | undefined> {
  hide('alertsFailed');
  const account = chosenAccount('FromAccRow');
  if (!account) return undefined;
  const request = callEnvelope('0032', {
    Option: 'alertregenq' as const,
    selAcct: account.AccountNo,
    Custid: Qzr.custDetails.custId,
  });
  const reply = await fetchRecords(fetchAlerts, request);
  if (chosenAccount('FromAccRow') !== account) return undefined;
  if (!reply) show('alertsFailed');
  return reply && (openEnvelope(reply) ?? allOff);
}
