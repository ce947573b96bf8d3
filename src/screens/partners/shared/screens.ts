import type { CardBill } from '../../../bank/partners.ts';
import type { AskedPayment } from '../../../shell/formerPayments.ts';
import { screenWith } from '../../../shell/given.ts';

/** The bill to pay. The bank needs it back exactly as it came. */
export interface ReportedBill {
  bill: CardBill;
  received: CardBill;
}

export const askedBy = ({ MASKEDCRDNO, PAYMENTAMT }: CardBill): AskedPayment => ({
  payee: MASKEDCRDNO,
  amount: PAYMENTAMT,
});

export const cardPayment = screenWith<ReportedBill>('CreditCardPayment');
