/** What lets a company collect from one of the customer's accounts. */
export interface Mandate {
  PROCESS_TYPE: string;
  CORPORATE_ACCT_NUMBER: string;
  MANDATE_TYPE: string;
  /** The number by which all banks know it. */
  UMRN: string;
  /** The bank's own. */
  TRNM_ID: string;
  FREQUENCY: string;
  AMOUNT: string;
  /** Of its cancellation. */
  ExternalRefNo?: string;
}

/** What the bank knows of them: a list, or the reason why there is none. */
export interface Mandates {
  CUSTOMERS?: Mandate[];
  errorMessage?: string;
}

/** What cancels one. */
export type Cancellation = Pick<
  Mandate,
  'UMRN' | 'TRNM_ID' | 'CORPORATE_ACCT_NUMBER' | 'PROCESS_TYPE' | 'MANDATE_TYPE'
>;
