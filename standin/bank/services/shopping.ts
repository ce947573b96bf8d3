import { randomUUID } from 'node:crypto';
import type { RequestOf } from '../../../src/bank/service.ts';
import {
  type CardBill,
  loginToPortal,
  openCardSystem,
  payCardBill,
  payPortalOrder,
  reportFromCardSystem,
} from '../../../src/bank/shopping.ts';
import { writeDate } from '../../../src/runtime/formats/dates.ts';
import { hundredths, plainAmount } from '../../../src/shell/moneySums.ts';
import { accountOf, agree } from '../agree.ts';
import { authorised } from '../authorised.ts';
import { debit } from '../ledger.ts';
import { type Phone, perPhone } from '../phone.ts';
import { answers, type Searchable, type Services } from '../service.ts';

/** What the customer owes on the credit card, in hundredths of a rupee. */
const card = perPhone(() => ({ due: 340_50 }));

function billOf(phone: Phone): CardBill {
  const day = new Date();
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
  if (response !== 'PAY') return { Status: '0', Action: response === 'LOGOUT' ? 'LOGOUT' : 'HEARTBEAT' };
  return card(phone).due > 0
    ? { Status: '0', Action: 'CRPAY', Response: billOf(phone) }
    : { Status: '1', ErrorMessage: 'There is nothing to pay on this card.' };
}

let count = 0;

type Payer = Pick<RequestOf<typeof payCardBill>, 'FromAcc' | 'FromAccType'>;

function pay(phone: Phone, { FromAcc, FromAccType }: Payer, amount: string, text: string): string {
  agree({ FromAccType }, { FromAccType: accountOf(phone, FromAcc).Flg });
  debit(phone.ledger, FromAcc, hundredths(amount), text);
  count += 1;
  return `UTR${String(count).padStart(9, '0')}`;
}

export const searchable: Searchable[] = [
  { name: 'Bus tickets', action: 'Bus', words: 'book a bus, travel' },
  { name: 'Cabs', action: 'Cabs', words: 'taxi, ride' },
  { name: 'Flights', action: 'Flights', words: 'book a flight, plane, air ticket, travel' },
  { name: 'Hotels', action: 'Hotels', words: 'book a room, stay, travel' },
  { name: 'Food', action: 'ONDC Food', words: 'order food, restaurant' },
  { name: 'Groceries', action: 'ONDC Groceries', words: 'vegetables, supermarket' },
  { name: 'Fashion', action: 'ONDC Fashion', words: 'clothes, shoes' },
  { name: 'Shopping', action: 'QZR Bazaro', words: 'shop, buy, bazaro' },
];

export const services: Services = {
  MBCSCM_ValidateCustID: answers(openCardSystem, () => ({
    appRes: { Status: '0', Response: { REDIRECTURL: '/partners/creditCard.html' } },
  })),
  CreditCardWebViewCBAPI: answers(reportFromCardSystem, (request, phone) => ({
    appRes: readReport(request, phone),
  })),
  CreditCardPymThreefactorAuth: authorised(payCardBill, (order, phone) => {
    const { amount, webviewCB: bill } = order;
    agree(order, { Cardno: String(bill.CRDNO), PaymentAmt: bill.PAYMENTAMT });
    const transUTRNO = pay(phone, order, amount, 'Credit card bill');
    card(phone).due -= hundredths(amount);
    return { status: 'success', transUTRNO, bankRefno: `CC${transUTRNO}` };
  }),
  TapzoLoginServiceCustom: answers(loginToPortal, () => ({ status: 'success', token: randomUUID() })),
  ThreeFactorAuth_Nuclei: authorised(payPortalOrder(''), (order, phone) => {
    pay(phone, order, order.PaymentAmt, 'Shopping portal');
    return { status: 'success' };
  }),
};
