/*
 * Lists the bill payments of a chosen period, shows one in detail and can start a complaint about
 * it. paymentHistory turns the bank's records into rows, showPayment reads the tapped one back and
 * keeps it in `payment`, and raiseComplaint hands on its reference. The list of billers is loaded
 * only when details open, to describe the parameters and to learn whether the biller's network
 * takes complaints.
 */
import type { BillPaymentRecord } from '../../bank/billerRecords.ts';
import { hasRefused, listBillPayments } from '../../bank/billers.ts';
import { showNetworkMark } from '../../kit/billers/networkMark.ts';
import { keptValue } from '../../kit/billers/parameters.ts';
import { fillList, recordOf } from '../../kit/list/list.ts';
import { paintRows, payVerb, type Row } from '../../kit/rows/rows.ts';
import { defineViews } from '../../kit/views/views.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { rupees } from '../../shell/amounts/amountTexts.ts';
import { billDeskHeader } from '../../shell/billers/aggregator.ts';
import { loadBillers } from '../../shell/billers/master.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { chosenDays, offerLastMonths } from './shared/days.ts';
import { knownBiller } from './shared/lookUps.ts';
import { newComplaint } from './shared/screens.ts';

const views = defineViews({
  form: { back: { screen: 'UtilityBillPayment' } },
  payments: { title: 'Your payments' },
  details: { title: 'Payment details' },
});
export const backPressed = views.back;

/** The payment whose details are open. */
let payment: BillPaymentRecord | undefined;

export function PaymentHistory_Shown(): void {
  offerLastMonths(6, newComplaint.screen);
}

export async function paymentHistory(): Promise<void> {
  const [from_txn_date_time, to_txn_date_time] = chosenDays();
  const reply = await callBank(listBillPayments, {
    BillDeskReqHeader: billDeskHeader(
      { customerid: Qzr.custDetails.custId },
      { from_txn_date_time, to_txn_date_time },
    ),
  });
  // Without a reply the form stays; a reply without payments still opens the view, with an empty
  // list.
  if (!reply) return;
  fillList('paymentList', (reply.BillDeskRes?.Response ?? []).map(shownPayment));
  views.show('payments');
}

export type ShownPayment = ReturnType<typeof shownPayment>;

/**
 * Keeps the whole record beside the two texts, because showPayment gets all its details from the
 * row.
 */
const shownPayment = (one: BillPaymentRecord) => ({
  ...one,
  consumer: consumerOf(one),
  state: stateOf(one),
});

/** The number by which the biller knows the customer, who may pay it for two homes. */
const consumerOf = ({ authenticators: [first] = [], billerid }: BillPaymentRecord): string =>
  first ? `${keptValue(first, knownBiller(billerid))} ·` : '';

/** Not all of them are paid: some are still to come, and some have failed, perhaps only at the biller. */
function stateOf(one: BillPaymentRecord): string {
  const { payment_status: status = '' } = one;
  // The comparison ignores case. A SUCCESS that the biller has refused reads "Not accepted"; any
  // other status is just recased, so "PENDING" becomes "Pending", and a missing one stays empty.
  if (status.toUpperCase() === 'SUCCESS') return hasRefused(one) ? 'Not accepted' : 'Paid';
  return status.slice(0, 1).toUpperCase() + status.slice(1).toLowerCase();
}

export async function showPayment(row: Element): Promise<void> {
  const chosen = recordOf<ShownPayment>(row);
  // Details open even if the billers can't be loaded: `biller` is then undefined, and the button
  // for a complaint stays hidden.
  const biller = (await loadBillers()) ? knownBiller(chosen.billerid) : undefined;
  payment = chosen;
  const { customer_name, payment_account } = payment;
  const payer = payment_account?.account_number;
  // Customer name and payer drop out when they are missing, since Boolean() turns an empty text
  // into false instead of a row. The parameters stand right after the biller, one row each.
  paintRows('paymentRows', [
    ['Biller', payment.biller_name],
    ...(payment.authenticators ?? []).map((one): Row => [one.parameter_name, keptValue(one, biller)]),
    Boolean(customer_name) && ['Customer name', customer_name],
    ['Category', payment.biller_category],
    ['Date and time', momentText(payment.txn_date_time)],
    ['Status', stateOf(payment)],
    ['Biller status', payment.biller_status],
    ['Payment ID', payment.paymentid],
    ['R-Irazavo TXN ID', payment.bbps_ref_no],
    Boolean(payer) && [`${payVerb(payment.payment_status)} from`, payer],
    ['Amount', rupees(payment.payment_amount), { total: true }],
  ]);
  // Only the national network takes complaints.
  showNetworkMark(biller);
  showIf(biller?.isbillerbbps === 'Y', 'raiseComplaint');
  views.show('details');
}

/**
 * Needs an open payment, which showPayment sets before it shows the button. A payment without a
 * reference is handed on with an empty one.
 */
export const raiseComplaint = (): void => newComplaint.open({ reference: payment!.bbps_ref_no ?? '' });
