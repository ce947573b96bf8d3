import { type PaymentAnswer, readPaid } from './paid.ts';
import type { OrderService, Service } from './service.ts';

/** The page on which the credit card system lets the customer in. */
export const openCardSystem: Service<
  object,
  { appRes: { Status: string; ErrorMessage?: string; Response?: { REDIRECTURL: string } } }
> = {
  name: 'MBCSCM_ValidateCustID',
  callId: '',
  says: ({ appRes: { Status, ErrorMessage } }) => ({
    verdict: Status === '0' ? 'success' : 'failure',
    notice: ['PLQ-INFO-001', ErrorMessage || 'Invalid Response'],
  }),
};

export interface CardBill {
  CRDNO: string;
  MASKEDCRDNO: string;
  PAYMENTAMT: string;
  PAYDUEDATE: string;
}

/** Says what to do with the card system's page, and whether the customer wants to pay the bill. */
export const reportFromCardSystem: Service<
  { requstPayload: { response?: string } },
  { appRes: { Status: string; Action?: string; ErrorMessage?: string; Response?: CardBill } }
> = { name: 'CreditCardWebViewCBAPI' };

export const payCardBill: OrderService<
  {
    FromAcc: string;
    FromAccType: string;
    FromProdCode: string;
    amount: string;
    Cardno: string;
    transType: string;
    payeeName: string;
    PaymentAmt: string;
    webviewCB: CardBill;
    AppVersion: string;
  },
  PaymentAnswer & { transUTRNO?: string; bankRefno?: string }
> = {
  name: 'CreditCardPymThreefactorAuth',
  changes: [],
  alias: 'CREDIT_CARD_PAYMENT',
  says: (answer) => readPaid(answer, answer.transUTRNO),
};
