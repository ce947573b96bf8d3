/*
 * Fetches the customer's latest payment, fills the list with it and opens its details. A failed
 * request, a reply without a payment and a payment each end differently: as a failed list, as an
 * empty list with a message, or as an open sheet.
 */
import { fetchLatestPayment } from '../../bank/bharatQr.ts';
import { fillList, listFailed } from '../../kit/list/list.ts';
import { paintRows, payVerb } from '../../kit/rows/rows.ts';
import { openSheet } from '../../kit/sheet/sheet.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { rupees } from '../../shell/amounts/amountTexts.ts';
import { tell } from '../../shell/question.ts';
import { fetchRecords } from '../../shell/requests/fetchRecords.ts';

export async function fetchLatest(): Promise<void> {
  const request = { custId: Qzr.custDetails.custId };
  const reply = await fetchRecords(fetchLatestPayment, request);
  if (!reply) {
    listFailed('payments');
    return;
  }
  // A reply may lack the message or its result; both then count as no payment.
  const { transaction } = reply.out_msg?.result ?? {};
  fillList('payments', transaction ? [transaction] : []);
  if (!transaction) {
    await tell('PLQ-ERROR', 'No record found for this transaction.');
    return;
  }
  // The time comes in milliseconds. A missing one becomes NaN and an empty one 0; neither is above
  // 0, so no date is shown.
  const time = Number(transaction.time);
  // The reference joins the numbers that arrived: `A1` and `B2` give `A1 / B2`, `A1` alone gives
  // `A1`.
  paintRows('paymentRows', [
    [`${payVerb(transaction.transactionStatus)} to`, transaction.beneficiaryName],
    ['Merchant ID', transaction.beneficiaryId],
    [
      'Retrieval reference',
      [transaction.txRef, transaction.externalTransactionId].filter(Boolean).join(' / '),
    ],
    ['Business ID', transaction.businessId],
    // Not in the phone's own format: some put the month first.
    time > 0 && ['Date and time', momentText(new Date(time).toISOString())],
    ['Status', transaction.transactionStatus],
    ['Amount', rupees(transaction.amount), { total: true }],
  ]);
  // Opened last, so the sheet already holds the rows of this payment.
  openSheet('payment');
}

/**
 * Loading and retrying are the same function, so a successful retry opens the sheet too.
 */
export { fetchLatest as load_BQR_TransactionHistory };

export const backPressed = wayBack({ screen: 'BQR_Scanner' });
