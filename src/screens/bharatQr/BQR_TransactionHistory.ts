import { fillList, listFailed } from '../../kit/list/list.ts';
import { paintRows } from '../../kit/rows/rows.ts';
import { openSheet } from '../../kit/sheet/sheet.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { rupees } from '../../shell/amountTexts.ts';
import { callBank } from '../../shell/callBank.ts';
import { tell } from '../../shell/question.ts';

export interface QrTransaction {
  /** Milliseconds since 1970. */
  time: string;
  beneficiaryId: string;
  beneficiaryName: string;
  txRef: string;
  externalTransactionId: string;
  amount: string;
  transactionStatus: string;
  businessId: string;
}

export interface LatestPayment {
  out_msg?: { result?: { transaction: QrTransaction }; exception?: { ErrorMessage: string } };
}

export function BQR_TransactionHistory_Shown(): void {
  void fetchLatest();
}

export async function fetchLatest(): Promise<void> {
  const request = { custId: Qzr.custDetails.custId };
  const reply = await callBank<LatestPayment>('BQRTransactionStatement', request);
  if (!reply) {
    listFailed('payments');
    return;
  }
  const { result, exception } = reply.out_msg ?? {};
  fillList('payments', result ? [result.transaction] : []);
  if (!result) {
    await tell('PLQ-ERROR', exception?.ErrorMessage || 'No record found for this transaction.');
    return;
  }
  const { transaction } = result;
  const time = Number(transaction.time);
  paintRows('paymentRows', [
    ['Paid to', transaction.beneficiaryName],
    ['Merchant id', transaction.beneficiaryId],
    [
      'Retrieval reference',
      [transaction.txRef, transaction.externalTransactionId].filter(Boolean).join(' / '),
    ],
    ['Business id', transaction.businessId],
    // Not in the phone's own format: some have the month in front.
    time > 0 && ['Date and time', momentText(new Date(time).toISOString())],
    ['Status', transaction.transactionStatus],
    ['Amount', rupees(transaction.amount), { total: true }],
  ]);
  openSheet('payment');
}

export const backPressed = wayBack({ screen: 'BQR_Scanner' });
