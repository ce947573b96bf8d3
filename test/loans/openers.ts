import type { Openers } from '../screens.spec';

export const openers: Openers = {
  LoanPayment: () => {
    Qzr.LoanPayment = { CASAAccList: [], LoanAccList: [], LoanPaymentMode: [] };
  },
};
