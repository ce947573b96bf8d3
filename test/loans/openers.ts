import type { Openers } from '../areas.ts';

export const openers: Openers = {
  LoanPayment: () => {
    Qzr.LoanPayment = { CASAAccList: [], LoanAccList: [], LoanPaymentMode: [] };
  },
};
