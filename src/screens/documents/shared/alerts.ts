import { type AlertSettings, fetchAlerts } from '../../../bank/documents.ts';
import { callEnvelope, openEnvelope } from '../../../shell/envelope.ts';
import { fetchRecords } from '../../../shell/fetchRecords.ts';
import { belongsTo } from '../../../shell/session/owners.ts';

export const alertFrequencies = [
  { val: 'DAILY', desc: 'Daily' },
  { val: 'WEEKLY', desc: 'Weekly' },
  { val: 'FORTNIGHTLY', desc: 'Fortnightly' },
  { val: 'MONTHLY', desc: 'Monthly' },
];

// The account whose alerts are about to be changed.
belongsTo('customer', { keys: ['ACCNTNUM'] });

/** The bank sends no record for an account without alerts. */
export const none: AlertSettings = { Debit: 'None', Credit: 'None', bal: 'None', frq: '', CRED: '', DEB: '' };

/** Returns the alerts of an account, or undefined after telling the customer why they can't be fetched. */
export async function alertsOf(account: string): Promise<AlertSettings | undefined> {
  const request = callEnvelope('0032', {
    Option: 'alertregenq' as const,
    selAcct: account,
    Custid: Qzr.custDetails.custId,
  });
  const reply = await fetchRecords(fetchAlerts, request, { paint: true });
  return reply && (openEnvelope(reply) ?? none);
}
