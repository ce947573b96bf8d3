import type { Openers } from '../screens.spec';

export const openers: Openers = {
  ChequePositivePaysystem: () => {
    Qzr.CPPS = { CASAAccList: Qzr.AccountList };
  },
  CPPSViewStatus: () => {
    Qzr.CPPS = { CASAAccList: Qzr.AccountList };
  },
};
