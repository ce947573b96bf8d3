import type { Openers } from '../areas.ts';

export const openers: Openers = {
  CreditCardPayment: () => {
    const bill = { MASKEDCRDNO: '4386xxxxxxxx3344', PAYMENTAMT: '640.50', PAYDUEDATE: '01-Jan-2027' };
    return { bill, received: bill };
  },
  TAPZO_Payment: () => {
    const more = { categoryId: '7', remarks: '', vendorName: '', param1: '', param2: '' };
    globalThis.lTAPZO_PAYOBJ = {
      transactionId: 'TZ1',
      tapzoPayment: { orderIdentifier: 'BZ1', amount: '249.00', categoryId: '7', paymentMode: 'BANK' },
      categoryPayload: { categoryName: 'Food', ...more },
    };
  },
};
