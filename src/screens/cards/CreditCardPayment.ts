/*
 * Pays a reported credit card bill from one of the customer's accounts. load_CreditCardPayment
 * begins the flow with the bill, and the steps then run from the form through confirmation and
 * order to the result. They share one draft, flow.draft, to which the payer and later the bank's
 * reference are added.
 */
import { payCardBill } from '../../bank/creditCard.ts';
import {
  cancelPayment,
  forbidReturn,
  offerPayingAccounts,
  readPayer,
} from '../../kit/accounts/partnerPayer.ts';
import { isCovered } from '../../kit/order/balance.ts';
import { order, orderFlow } from '../../kit/order/order.ts';
import { paintRows } from '../../kit/rows/rows.ts';
import { leaveTo } from '../../kit/views/wayOut.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { fernlight } from '../../runtime/namespace.ts';
import type { DebitAccount } from '../../shell/accounts/debit.ts';
import { rupees, withoutCommas } from '../../shell/amounts/amountTexts.ts';
import { maskedByBank } from '../../shell/formats/masks.ts';
import { returnToStart } from '../../shell/navigation/page.ts';
import { cardPayment, type ReportedBill } from './shared/screens.ts';

/** The card number is cleared with the order, or as soon as the bill is paid. */
interface Payment extends ReportedBill {
  account: DebitAccount;
  /** The bank's own reference, once it is paid. */
  reference?: string;
}

/**
 * The order of steps matters: the balance check reads the account that readPayer supplies, and it
 * comes before the confirmation.
 */
const flow = orderFlow<Payment>({
  steps: [
    'form',
    readPayer,
    ({ account, bill }) => isCovered(account.AccountNo, bill.PAYMENTAMT, { isCheckCrediCard: 'Y' }),
    'confirm',
    order(payCardBill, {
      request: ({ account, bill, received }) => ({
        FromAcc: account.AccountNo,
        FromAccType: account.Flg,
        FromProdCode: account.ProductCode ?? '',
        amount: withoutCommas(bill.PAYMENTAMT),
        Cardno: bill.CRDNO,
        transType: 'OWN',
        payeeName: 'Self',
        PaymentAmt: received.PAYMENTAMT,
        webviewCB: received,
        AppVersion: fernlight.plugin.getAppversion(),
      }),
      sum: ({ bill }) => bill.PAYMENTAMT,
      kind: 'money',
      titles: { success: 'Payment Successful', failure: 'Payment Failed' },
      answered(outcome) {
        const { bill, received } = flow.draft;
        // Only a clear failure keeps the card number; any other verdict, or no outcome at all,
        // clears it in both objects that hold it. The rows use MASKEDCRDNO and aren't affected,
        // but a request can't be built from this draft again.
        if (bill && outcome?.verdict !== 'failure') bill.CRDNO = received.CRDNO = '';
      },
      // A success without a reference keeps an empty text, for which result gives "-". With any
      // other verdict it stays undefined.
      keep: ({ bankRefno = '' }, { verdict }) => ({
        reference: verdict === 'success' ? bankRefno : undefined,
      }),
      // The bank's text may say what is still to come.
      result({ verdict, reason, reference }) {
        if (verdict === 'success') return { reason, reference: reference || '-' };
        return verdict === 'failure' ? { reference: '' } : {};
      },
      // Only a failure leads to the result; a refusal with any other status leaves the flow.
      refused: (_outcome, { status }) => (status === 'failure' ? 'result' : 'leave'),
    }),
    'result',
  ],
  // Before the payment there is no reference, so its row is left out.
  rows: ({ account, reference, bill }) => [
    reference !== undefined && ['Transaction reference', reference],
    ['Card number', maskedByBank(bill.MASKEDCRDNO)],
    ['Pay from', account.AccountNo],
    ['Account type', account.Label],
    ['Amount', rupees(bill.PAYMENTAMT), { total: true }],
  ],
  exit: returnToStart,
  views: { form: { back: cancelPayment } },
});
export const { proceed, leave, backPressed } = flow;

export async function load_CreditCardPayment(): Promise<void> {
  // Everything below needs the bill, so without one the screen is left before the flow begins.
  const reported = cardPayment.given();
  if (!reported) {
    leaveTo();
    return;
  }
  forbidReturn();
  flow.begin(reported);
  const { bill } = reported;
  paintRows('cardBill', [
    ['Card number', maskedByBank(bill.MASKEDCRDNO)],
    ['Due date', momentText(bill.PAYDUEDATE)],
    ['Amount', rupees(bill.PAYMENTAMT), { total: true }],
  ]);
  // Comes last, so the bill is already painted while the accounts are awaited.
  await offerPayingAccounts();
}
