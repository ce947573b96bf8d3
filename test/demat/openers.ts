import type { Openers } from '../areas.ts';

export const openers: Openers = {
  DematAccount: () => Qzr.AccountList.slice(0, 2),
  Online_Trading_Account: () => ({ CASAAccList: Qzr.AccountList.slice(0, 2) }),
};
