import type { Openers } from '../screens.spec.ts';

export const openers: Openers = {
  LoanPayment: () => {
    Qzr.LoanPayment = { CASAAccList: [], LoanAccList: [], LoanPaymentMode: [] };
  },
};
