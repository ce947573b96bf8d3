/** A bank that takes part in UPI. */
export interface UpiBank {
  NAME: string;
  IFSC: string;
  IIN: string;
}

/** How an account is proven: an OTP, the UPI PIN, the card's PIN. */
export interface Credential {
  '@type': string;
  '@subType': string;
  '@dLength': string;
}

/** An account of the customer, as its bank describes it. */
export interface BankAccount {
  '@accRefNumber': string;
  '@maskedAccnumber': string;
  '@ifsc': string;
  '@accType': string;
  '@mbeba': string;
  '@aeba': string;
  CredsAllowed?: Credential | Credential[];
}
