import { fillList, listFailed } from '../../kit/list/list.ts';
import { paintRows } from '../../kit/rows/rows.ts';
import { openSheet } from '../../kit/sheet/sheet.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { rupees } from '../../shell/amounts.ts';
import { callBank } from '../../shell/callBank.ts';
import { tell } from '../../shell/question.ts';

export interface QrTransaction {
  /** Milliseconds since 1970. */
  time: number | string;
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
  paintRows('paymentRows', [
    ['Shop', transaction.beneficiaryName],
    ['Merchant id', transaction.beneficiaryId],
    ['Retrieval reference', `${transaction.txRef} / ${transaction.externalTransactionId}`],
    ['Business id', transaction.businessId],
    ['Date and time', writeTime(transaction.time)],
    ['Status', transaction.transactionStatus],
    ['Amount', rupees(transaction.amount), { total: true }],
  ]);
  openSheet('payment');
}

/** In the phone's own format, as one word: "5/03/2024-10:30am". */
function writeTime(time: number | string): string {
  const format = {
    day: 'numeric',
    month: '2-digit',
    year: 'numeric',
    hour: '2-digit',
    minute: '2-digit',
  } as const;
  const text = new Date(Number(time)).toLocaleString(undefined, format);
  return text.replaceAll(',', ' -').replace(/\s/g, '');
}

export const backPressed = wayBack({ screen: 'BQR_Scanner' });
