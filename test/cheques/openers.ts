import type { Openers } from '../areas.ts';

export const openers: Openers = {
  ChequePositivePaysystem: () => {
    Qzr.CPPS = { CASAAccList: Qzr.AccountList };
  },
  CPPSViewStatus: () => {
    Qzr.CPPS = { CASAAccList: Qzr.AccountList };
  },
};
