import type { CollateralInfo, GoldLoan, LoanDetails, PledgedGold } from '../../../bank/goldLoans.ts';
import { readInnerAnswer } from '../../../runtime/server/usualForms.ts';

export interface Collateral extends PledgedGold {
  /** The amount available for a new loan, once the bank has been asked. */
  loanavailableAmount?: string;
  /** The bank's answer to that question. */
  additionalInfo?: CollateralInfo;
}

/** The loans against one collateral. */
interface KnownLoans extends Pick<LoanDetails, 'collateralId' | 'availableAmt'> {
  loans: GoldLoan[];
}

/** What the screens of the gold loans share. */
export interface GoldLoans {
  collateralAccounts: Collateral[];
  /** Empty until the customer opens their loans. */
  goldLoanDet: KnownLoans[];
  /** One of the collaterals. It collects what the screens learn about it. */
  selectedCollteral?: Collateral;
}

export const goldLoans = () => Qzr.OGL as GoldLoans;

export const readDetails = ({ jewelDetails, ...details }: LoanDetails): KnownLoans => ({
  ...details,
  loans: [readInnerAnswer<GoldLoan | GoldLoan[]>(jewelDetails || '[]')].flat(),
});

/** The customer's loans against one collateral, as far as they have been fetched. */
export function loansOf(collateralId: string): KnownLoans | undefined {
  return goldLoans()
    .goldLoanDet.filter((one) => one.collateralId === collateralId)
    .at(-1);
}
