import { callBank } from '../../../shell/callBank.ts';
import { callEnvelope, openEnvelope } from '../../../shell/envelope.ts';
import { tell } from '../../../shell/question.ts';
import { belongsTo } from '../../../shell/session/owners.ts';

export type Delivery = 'BOTH' | 'SMS' | 'EMAIL' | 'None';

/** What the bank tells a customer of one account, as requests and replies write it. */
export interface AlertSettings {
  /** How alerts of money that leaves the account go out. */
  Debit: Delivery;
  Credit: Delivery;
  /** How the balance is sent. */
  bal: Delivery;
  frq: string;
  /** Least amounts worth an alert. */
  CRED: string;
  DEB: string;
}

export const frequencies = [
  { val: 'DAILY', desc: 'Daily' },
  { val: 'WEEKLY', desc: 'Weekly' },
  { val: 'FORTNIGHTLY', desc: 'Fortnightly' },
  { val: 'MONTHLY', desc: 'Monthly' },
];

// The account whose alerts are about to be changed.
belongsTo('customer', { keys: ['ACCNTNUM'] });

const service = 'AlertRegistrationEnquiry';

/** Of an account without alerts the bank has nothing to say. */
const none: AlertSettings = { Debit: 'None', Credit: 'None', bal: 'None', frq: '', CRED: '', DEB: '' };

/** The alerts of an account; nothing once the customer knows why. */
export async function fetchAlerts(account: string): Promise<AlertSettings | undefined> {
  const request = callEnvelope('0032', {
    Option: 'alertregenq',
    selAcct: account,
    Custid: Qzr.custDetails.custId,
    Module: '1',
  });
  const reply = await callBank(service, request, { paint: true });
  return reply && (openEnvelope<AlertSettings>(reply) ?? none);
}

/** Answers whether the bank has taken them. */
export async function saveAlerts(account: string, alerts: AlertSettings): Promise<boolean> {
  const request = callEnvelope('0031', {
    Option: 'alertreq',
    Custid: Qzr.custDetails.custId,
    selAcct: account,
    Module: '1',
    ...alerts,
  });
  const reply = await callBank(service, request, { paint: true });
  const isSaved = openEnvelope(reply) === 'Success';
  if (reply && !isSaved) await tell('QZR-LOGIN-TECH');
  return isSaved;
}
