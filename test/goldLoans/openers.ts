import type { Openers } from '../areas.ts';

/** The gold against which the customer takes or closes a loan. */
const choose = () => {
  const collateral = { collateralId: 'OGL100234', applnId: 'APP100234', loanavailableAmount: '2,07,500.00' };
  Object.assign(Qzr.OGL, { collateralAccounts: [collateral], selectedCollteral: collateral });
};

export const openers: Openers = { OGL_LoanAvailment: choose, OGL_LoanClosures: choose };
