import type { Openers } from '../screens.spec.ts';

export const openers: Openers = {
  ChequePositivePaysystem: () => {
    Qzr.CPPS = { CASAAccList: Qzr.AccountList };
  },
  CPPSViewStatus: () => {
    Qzr.CPPS = { CASAAccList: Qzr.AccountList };
  },
};
