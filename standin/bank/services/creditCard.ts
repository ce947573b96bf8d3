/*
 * Gives the answers of a credit card bill, from handing out the page's address to taking the
 * payment. The amount due is state per phone: the report reads it to decide whether there is a
 * bill, and the payment lowers it. A report with PAY therefore gets a bill until payments have
 * brought the amount down to zero.
 */
import {
  type CardBill,
  openCardSystem,
  payCardBill,
  reportFromCardSystem,
} from '../../../src/bank/creditCard.ts';
import type { RequestOf } from '../../../src/bank/service.ts';
import { writeDate } from '../../../src/runtime/formats/dates.ts';
import { hundredths, plainAmount } from '../../../src/shell/amounts/moneySums.ts';
import { accountOf, agree } from '../agree.ts';
import { authorised } from '../authorised.ts';
import { debit } from '../ledger.ts';
import { type Phone, perPhone } from '../phone.ts';
import { answers, type Services } from '../service.ts';

/** What the customer owes on the credit card, in hundredths of a rupee. */
const card = perPhone(() => ({ due: 340_50 }));

function billOf(phone: Phone): CardBill {
  const day = new Date();
  // setDate rolls over the end of a month: nine days after 25 January is day 34, which becomes 3
  // February.
  day.setDate(day.getDate() + 9);
  return {
    CRDNO: '4386280011223344',
    MASKEDCRDNO: '4386xxxxxxxx3344',
    PAYMENTAMT: plainAmount(card(phone).due),
    PAYDUEDATE: writeDate(day, 'dd-MMM-yyyy'),
  };
}

/** Answers what the credit card page reports. */
function readReport({ requstPayload: { response } }: RequestOf<typeof reportFromCardSystem>, phone: Phone) {
  // Reports other than PAY carry no bill. LOGOUT is echoed, and the rest count as a heartbeat.
  if (response !== 'PAY') return { Status: '0', Action: response === 'LOGOUT' ? 'LOGOUT' : 'HEARTBEAT' };
  return card(phone).due > 0
    ? { Status: '0', Action: 'CRPAY', Response: billOf(phone) }
    : { Status: '1', ErrorMessage: 'There is nothing to pay on this card.' };
}

export const services: Services = {
  MBCSCM_ValidateCustID: answers(openCardSystem, () => ({
    appRes: { Status: '0', Response: { REDIRECTURL: '/partners/creditCard.html' } },
  })),
  CreditCardWebViewCBAPI: answers(reportFromCardSystem, (request, phone) => ({
    appRes: readReport(request, phone),
  })),
  CreditCardPymThreefactorAuth: authorised(payCardBill, (order, phone) => {
    const { amount, webviewCB: bill } = order;
    agree(order, {
      Cardno: String(bill.CRDNO),
      PaymentAmt: bill.PAYMENTAMT,
      FromAccType: accountOf(phone, order.FromAcc).Flg,
    });
    // The account is debited before the card's due falls, so a debit that throws leaves the bill
    // as it was. Paying 100 rupees takes 34050 down to 24050.
    debit(phone.ledger, order.FromAcc, hundredths(amount), 'Credit card bill');
    const transUTRNO = `UTR${String(Date.now()).slice(-9)}`;
    card(phone).due -= hundredths(amount);
    return { status: 'success', transUTRNO, bankRefno: `CC${transUTRNO}` };
  }),
};
