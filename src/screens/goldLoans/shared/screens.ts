import type { CollateralInfo, GoldLoan, PledgedGold } from '../../../bank/goldLoans.ts';
import { screenOnlyWith } from '../../../shell/navigation/given.ts';

/** Pledged gold, with what the bank has answered about it so far. */
export interface Collateral extends PledgedGold {
  /** The amount available for a new loan, once the bank has been asked. */
  loanavailableAmount?: string;
  /** The bank's answer to that question. */
  additionalInfo?: CollateralInfo;
}

/** Opened with all the gold. Customers who come back from a loan continue with the gold they chose. */
export const pledgedGold = screenOnlyWith<{ gold: Collateral[]; chosen?: Collateral }>('OGL_Collaterals');
export const newGoldLoan = screenOnlyWith<Collateral>('OGL_LoanAvailment');
export const goldLoans = screenOnlyWith<{ collateral: Collateral; loans: GoldLoan[] }>('OGL_LoanClosures');
