/*
 * Supplies the answers that three demat screens receive before they open.
 */
import type { Openers } from '../areas.ts';

export const openers: Openers = {
  DematDP_ID: () => ({ ids: ['1208160012345678'], next: 'DEMATHoldings' }),
  DematAccount: () => Qzr.AccountList.slice(0, 2),
  Online_Trading_Account: () => ({ CASAAccList: Qzr.AccountList.slice(0, 2) }),
};
