/*
 * Supplies, for each gold loan screen, a function that returns the sample data it opens with.
 */
import type { Openers } from '../areas.ts';

export const openers: Openers = {
  OGL_Collaterals: () => ({ gold: [] }),
  OGL_LoanAvailment: () => ({ collateralId: 'OGL100234', loanavailableAmount: '2,07,500.00' }),
  OGL_LoanClosures: () => ({ collateral: { collateralId: 'OGL100234' }, loans: [] }),
};
