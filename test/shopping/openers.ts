/*
 * Puts a sample order of 249.00 into the global lTAPZO_PAYOBJ, which stands for what the portal
 * would have sent.
 */
import type { Openers } from '../areas.ts';

export const openers: Openers = {
  TAPZO_Payment: () => {
    const more = { categoryId: '7', remarks: '', vendorName: '', param1: '', param2: '' };
    globalThis.lTAPZO_PAYOBJ = {
      transactionId: 'TZ1',
      tapzoPayment: { orderIdentifier: 'BZ1', amount: '249.00', categoryId: '7', paymentMode: 'BANK' },
      categoryPayload: { categoryName: 'Food', ...more },
    };
  },
};
