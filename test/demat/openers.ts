import type { Openers } from '../areas.ts';

const accounts = () => {
  const CASAAccList = Qzr.AccountList.slice(0, 2);
  Qzr.DematAccount = { response: { CASAAccList } };
  Qzr.OnlineTradingAccDetails = { CASAAccList };
};

export const openers: Openers = {
  DematAccount: accounts,
  Online_Trading_Account: accounts,
};
