import { fetchCharge } from '../../../bank/transfers.ts';
import { rupees, unsigned } from '../../../shell/amounts/amountTexts.ts';
import { hundredths } from '../../../shell/amounts/moneySums.ts';
import { busyWhile } from '../../../shell/busy.ts';
import { ofPage } from '../../../shell/navigation/leaving.ts';
import { type CallOptions, callBank } from '../../../shell/requests/callBank.ts';

/** The bank's maximum charge for sending an amount. Undefined if the bank doesn't say. */
async function findCharge(type: string, amount: string, options: CallOptions): Promise<string | undefined> {
  const request = { channel: 'MOBILE' as const, transactionType: type, amount };
  const reply = await callBank(fetchCharge, request, { ...options, noRecords: () => {} });
  return reply && (reply.charge || '0');
}

/** The question about the amount on the form. */
const latest = ofPage<{ type?: string; amount: string; answer?: Promise<string | undefined> }>();

/** The charges on the confirmation. If they are unknown, the transfer continues all the same. */
export async function chargeOf(type: string, amount: string): Promise<string> {
  const asked = latest.value;
  const isAsked = asked?.type === type && hundredths(asked.amount) === hundredths(amount);
  const known = isAsked ? await busyWhile(asked.answer!) : undefined;
  const charge = known ?? (await findCharge(type, amount, { silent: true, more: true }));
  if (charge === undefined) return '';
  return `${rupees(charge)}${hundredths(charge) > 0 ? ' + GST' : ''}`;
}

/** Shows the charge below the amount, while the customer continues with the form. */
export async function showCharge(type: string | undefined, amount: string): Promise<void> {
  const line = document.getElementById('ftCharges');
  // The customer has left the form by then.
  if (!line) return;
  const isAsked = type && hundredths(amount) > 0;
  const answer = isAsked ? findCharge(type, amount, { background: true }) : undefined;
  const question = { type, amount, answer };
  latest.value = question;
  const charge = await answer;
  // The answer to an earlier amount would be wrong for this one.
  if (latest.value !== question) return;
  const isCharged = hundredths(charge) > 0;
  line.textContent = isCharged ? `Charges applicable up to Rs. ${unsigned(charge)} with added GST` : '';
}
