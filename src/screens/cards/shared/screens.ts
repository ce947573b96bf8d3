import type { CardBill } from '../../../bank/creditCard.ts';
import { screenWith } from '../../../shell/navigation/given.ts';

/** The bill to pay. The bank needs it back exactly as it came. */
export interface ReportedBill {
  bill: CardBill;
  received: CardBill;
}

export const cardPayment = screenWith<ReportedBill>('CreditCardPayment');
