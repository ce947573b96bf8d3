/** Kind of an account: current, savings, overdraft, cash credit, term or recurring deposit, loan, other. */
export type AccountKind = 'CA' | 'SB' | 'OD' | 'CC' | 'TD' | 'RD' | 'LN' | 'OT';

/** One account of the customer, as the bank lists it. */
export interface AccountRecord {
  Flg: AccountKind;
  Accountno: string;
  BalAvailable: string;
  CurrencyCode: string;
  NetWithdrawablebalance: string;
  DebitEnabled: string;
  RelationType: string;
  ProductCode: string;
  Productname: string;
  IFSC_CODE: string;
  BRANCH_DET: string;
}
