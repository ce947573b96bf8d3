/*
 * Hands the card payment one bill, the same object as `bill` and `received`.
 */
import type { Openers } from '../areas.ts';

export const openers: Openers = {
  CreditCardPayment: () => {
    const bill = { MASKEDCRDNO: '4386xxxxxxxx3344', PAYMENTAMT: '640.50', PAYDUEDATE: '01-Jan-2027' };
    return { bill, received: bill };
  },
};
