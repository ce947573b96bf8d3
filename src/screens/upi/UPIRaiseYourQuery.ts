/*
 * Raises a query about one past payment. The payment comes from newQuery, is summarised on the
 * screen and gives the request its transaction ID. Once the bank accepts the query, its number is
 * noted on the payments in memory before the list of queries opens.
 */
import { raiseQuery } from '../../bank/upiHistory.ts';
import { paintRows } from '../../kit/rows/rows.ts';
import { readFields } from '../../kit/rules/rules.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { rupees } from '../../shell/amounts/amountTexts.ts';
import { openScreen } from '../../shell/navigation/screens.ts';
import { tell } from '../../shell/question.ts';
import { changeUpi } from './shared/call.ts';
import { history, shownPayment } from './shared/history.ts';
import { newQuery } from './shared/screens.ts';

const payment = newQuery.given();

export function UPIRaiseYourQuery_Shown(): void {
  const { name, TRANSHEADDESC, moment } = shownPayment(payment);
  paintRows('paymentRows', [
    ['Payment with', name],
    ['Status', TRANSHEADDESC],
    ['Date', momentText(moment)],
    ['Amount', rupees(payment.PAYERAMOUNT), { total: true }],
  ]);
}

export async function sendQuery(): Promise<void> {
  const { TRANSACTIONID } = payment;
  // Boolean rejects an empty text, and then nothing is sent.
  const typed = readFields({ Remarks: ['query', [Boolean, 'Please tell us what went wrong.']] });
  if (!typed) return;
  const fields = { TransactionId: TRANSACTIONID, ...typed, MobileNo: Qzr.custDetails.mobNo };
  const raised = await changeUpi(raiseQuery, fields, { seenIn: ['your queries', 'UPIGetQuery'] });
  if (!raised) return;
  const number = raised.reply.out_msg?.Response?.Response?.TICKETREFID ?? '';
  // The payments already in memory don't know of the new query, so its number is written onto the
  // ones with this transaction ID.
  for (const known of history.payments) {
    if (known.TRANSACTIONID === TRANSACTIONID) known.TICKETREFID = number;
  }
  // An empty number adds nothing to the message, which then ends after "We are looking into it."
  await tell('PLQ-INFORMATION', `We are looking into it.${number && ` Your query number is ${number}.`}`);
  openScreen('UPIGetQuery');
}

export const backPressed = wayBack({ screen: 'UPITranHistorySearch' });
