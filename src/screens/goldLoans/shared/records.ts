import { writeDate } from '../../../runtime/formats/dates.ts';
import { readDay } from '../../../runtime/formats/days.ts';
import { readInnerAnswer } from '../../../runtime/server/usualForms.ts';
import { asList } from '../../../shell/callBank.ts';

/** Gold that the customer has pledged. */
export interface Collateral {
  collateralId: string;
  applnId: string;
  collateralValue: string;
  availableAmount: string;
  utilizationAmount: string;
  perGramRate: string;
  netWeight: string;
  utilizedGold: string;
  startDate: string;
  endDate: string;
  activeLoans: string;
  /** What a new loan may take, once the bank has been asked. */
  loanavailableAmount?: string;
  /** The bank's answer to that question. */
  additionalInfo?: CollateralInfo;
}

export interface CollateralInfo {
  availableAmt: string;
  /** How many loans there are, and what is still to be paid back. */
  noOfAccAvailable: string;
  totalOutstandingAmt: string;
}

/** The loans against one collateral. */
export interface LoanDetails {
  collateralId: string;
  availableAmt: string;
  /** The list of loans as JSON text. */
  jewelDetails: string;
}

/** The same once they are read. */
export interface KnownLoans extends Pick<LoanDetails, 'collateralId' | 'availableAmt'> {
  loans: GoldLoan[];
}

export interface GoldLoan {
  LoanAcctNo: string;
  ProductCode: string;
  LoanOSAmt: string;
  PerGramRate: string;
  TotalUsedWeight: string;
  OpenDate: string;
  EndDate: string;
  LoanStatus: string;
  SavingAccountNo: string;
  SavingAccountType: string;
  DisbAmt: string;
}

export interface Scheme {
  schemeCode: string;
  interestRate: string;
  tenure: string;
  perGramRate: string;
}

/** What the screens of the gold loans know. */
export interface GoldLoans {
  collateralAccounts: Collateral[];
  /** Empty until the customer has asked for his loans. */
  goldLoanDet: KnownLoans[];
  /** One of the collaterals. What the screens learn of it stays with it. */
  selectedCollteral?: Collateral;
}

export const goldLoans = () => Qzr.OGL as GoldLoans;

/** A day of the bank as the customer reads it, such as 05-Jan-2024. Gold may be pledged without an end. */
export function dayOf(text: string | null | undefined): string {
  const day = text && readDay(text);
  return day ? writeDate(day, 'dd-MMM-yyyy') : (text ?? '');
}

export const readDetails = ({ jewelDetails, ...details }: LoanDetails): KnownLoans => ({
  ...details,
  loans: asList(readInnerAnswer<GoldLoan[]>(jewelDetails || '[]')),
});

/** The customer's loans against one collateral, as far as they have been fetched. */
export function loansOf(collateralId: string): KnownLoans | undefined {
  return goldLoans()
    .goldLoanDet.filter((one) => one.collateralId === collateralId)
    .at(-1);
}
