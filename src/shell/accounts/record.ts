/** Kind of an account: current, savings, overdraft, cash credit, term or recurring deposit, loan, other. */
export type AccountKind = 'CA' | 'SB' | 'OD' | 'CC' | 'TD' | 'RD' | 'LN' | 'OT';

/** One account of the customer, as the bank lists it. */
export interface AccountRecord {
  Flg: AccountKind;
  /** A deposit has the account's number, "/" and its own. */
  Accountno: string;
  BalAvailable: string;
  CurrencyCode: string;
  NetWithdrawablebalance: string;
  DebitEnabled: string;
  /** The customer's relation to the account: sole owner, joint holder and so on. */
  RelationType: string;
  ProductCode: string;
  Productname: string;
  IFSC_CODE: string;
  BRANCH_DET: string;
  BRN_CODE: string;
}
