/*
 * Pays the credit card bill that waits in Qzr.CCMGMTPYMT. Showing the page takes the bill out of
 * that global, begins an order with it, paints it and offers the accounts to pay from. The steps
 * then read the chosen account, check it against the amount, ask for confirmation and send the
 * payment. They share one Payment, from which the request, the rows and the result are read.
 */
import type { Outcome } from '../../kit/authorise/outcome.ts';
import { isCovered } from '../../kit/order/balance.ts';
import { orderRoad } from '../../kit/order/order.ts';
import { paintRows, type Row } from '../../kit/rows/rows.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { fernlight } from '../../runtime/namespace.ts';
import type { OfferedAccount } from '../../shell/accounts/chosen.ts';
import { rupees, unFormatNumber } from '../../shell/amountTexts.ts';
import type { CardBill } from './entries.ts';
import { cancelPayment, offerPayingAccounts, readPayer } from './shared/payer.ts';

interface Payment {
  /** The number of the card is forgotten with the order, or as soon as it is paid. */
  bill: CardBill;
  account: OfferedAccount;
  answer?: Answer;
}

interface Answer {
  status?: string;
  error?: string;
  transUTRNO?: string;
  bankRefno?: string;
}

/**
 * The order of the steps matters: readPayer supplies the account that the balance check and the
 * request need.
 */
const road = orderRoad<Payment>({
  steps: [
    'form',
    readPayer,
    ({ account, bill }) => isCovered(account.AccountNo, bill.PAYMENTAMT, { isCheckCrediCard: 'Y' }),
    'confirm',
    {
      flow: { alias: 'CREDIT_CARD_PAYMENT', service: 'CreditCardPymThreefactorAuth' },
      // The amount goes twice, once as unFormatNumber returns it and once as the bill had it. The
      // whole bill goes back as webviewCB.
      request: ({ account, bill }) => ({
        FromAcc: account.AccountNo,
        FromAccType: account.Flg,
        FromProdCode: account.ProductCode ?? '',
        amount: unFormatNumber(bill.PAYMENTAMT),
        Cardno: bill.CRDNO,
        transType: 'OWN',
        payeeName: 'Self',
        PaymentAmt: bill.PAYMENTAMT,
        webviewCB: bill,
        AppVersion: fernlight.plugin.getAppversion(),
      }),
      sum: ({ bill }) => bill.PAYMENTAMT,
      read: readAnswer,
      kind: 'money',
      titles: { success: 'Payment Successful', failure: 'Payment Failed' },
      // Blanks the card number in the order's own bill unless the payment failed. An unknown
      // outcome blanks it too: it is undefined, and its look then differs from 'failure'.
      answered(outcome) {
        const { bill } = road.order;
        if (bill && outcome?.look !== 'failure') bill.CRDNO = '';
      },
      // The answer is kept after a success alone, so the row with the transaction reference
      // appears only then.
      keep: (answer: Answer, { look }) => ({ answer: look === 'success' ? answer : undefined }),
      // What is still to come, if the bank has something to say.
      result: ({ look }, { answer }) => (look === 'success' ? { reason: answer?.error } : {}),
      // An error without a status is a failure to readAnswer but leads to 'leave' here; the result
      // is for the status 'failure'.
      refused: (_outcome, { status }: Answer) => (status === 'failure' ? 'result' : 'leave'),
    },
    'result',
  ],
  rows: ({ account, answer, bill }) => [
    answer !== undefined && ['Transaction reference', answer.bankRefno],
    ['Card number', bill.MASKEDCRDNO],
    ['Pay from', account.AccountNo],
    ['Account type', account.Label],
    ['Amount', rupees(bill.PAYMENTAMT), { total: true }],
  ],
  exit: {},
  views: { form: { back: cancelPayment } },
});
export const { proceed, leave, backPressed } = road;

/** With an error beside a status of its own nothing was paid; with neither nobody knows. */
function readAnswer({ status, error, transUTRNO }: Answer): Outcome | undefined {
  // A success without a transUTRNO still needs a reference, so it gets a dash.
  if (status === 'success') return { look: 'success', reference: transUTRNO || '-' };
  return status === 'failure' || error ? { look: 'failure', reason: error } : undefined;
}

export async function CreditCardPayment_Shown(): Promise<void> {
  const bill: CardBill = Qzr.CCMGMTPYMT;
  // Emptied at once, so that showing the page again can't begin a second order with the same bill.
  // The constant above still holds it.
  Qzr.CCMGMTPYMT = {};
  road.begin({ bill });
  paintRows('cardBill', [
    ['Card number', bill.MASKEDCRDNO],
    ['Due date', momentText(bill.PAYDUEDATE)],
    ['Amount', rupees(bill.PAYMENTAMT), { total: true }],
  ] satisfies Row[]);
  await offerPayingAccounts();
}
