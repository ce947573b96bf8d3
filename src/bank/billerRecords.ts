/** Something that a biller needs to know about its customers to find their bills. */
export interface Parameter {
  parameter_name: string;
  /** "List", "Numeric", or any kind of text. */
  data_type?: string;
  /** "N" if it must be given. */
  optional?: string;
  regex?: string;
  /** What the customer reads if a value doesn't match. */
  error_message?: string;
  list_of_values?: { name: string; value: string }[];
  /** Its place among those of the biller. */
  seq?: string;
}

interface PaymentMethod {
  /** "BankAccount" is the one that the app pays with. */
  payment_method: string;
  /** "Y" or "N". */
  autopay_allowed?: string;
  min_limit?: string;
  max_limit?: string;
}

export interface Biller {
  billerid: string;
  biller_name: string;
  biller_legal_name?: string;
  biller_category: string;
  /** "BILLER", "PAYEE" or "BOTH". */
  biller_type?: string;
  /** "Y": the bill is fetched before it is paid. "N": the customer types the amount. */
  online_validation?: string;
  /** "N": a fetched bill must be paid in full. */
  partial_pay?: string;
  /** "Y" for a biller of the national network. */
  isbillerbbps?: string;
  bbps_billerid?: string;
  /** Address of a picture that shows where a bill has what the customer is asked for. */
  biller_bill_copy?: string;
  authenticators?: Parameter[];
  additional_validation_details?: Parameter[];
  allowed_payment_methods?: PaymentMethod[];
}

/** If a bill can't be fetched, only a biller that accepts any amount can be paid at once. */
export const isPayableAtOnce = ({ online_validation, biller_type }: Biller): boolean =>
  online_validation === 'Y' || (online_validation === 'N' && biller_type !== 'BILLER');

export const allowsAutopay = (biller: Biller | undefined): boolean =>
  biller?.allowed_payment_methods?.[0]?.autopay_allowed === 'Y';

export interface BillerRow {
  BILLERID: string;
  BILLERNAME: string;
  /** Address of its logo. */
  BILLERIMG?: string;
}

export interface ParameterValue {
  parameter_name: string;
  value: string;
}

/** A biller that the customer has registered, with the values by which it knows the customer. */
export interface BillerRegistration {
  billeraccountid: string;
  billerid: string;
  /** The customer's own name for it. */
  short_name: string;
  /** As "05-09-2026". */
  registration_date?: string;
  /** Missing if the biller knows the customer by no number. */
  authenticators?: ParameterValue[];
  /** "Y": bills up to the amount are paid automatically from the account. */
  autopay_status: string;
  autopay_amount?: string;
  payment_account?: { account_number: string; payment_method: string };
}

export interface BillPaymentRecord {
  paymentid: string;
  /** Empty for a biller that isn't registered. */
  billeraccountid: string;
  billerid: string;
  billid: string;
  biller_name: string;
  biller_category: string;
  payment_amount: string;
  txn_date_time: string;
  payment_status: string;
  /** Whether the biller has confirmed it: "SUCCESS" or "PENDING". */
  biller_status: string;
  /** Reference of the national network: letters and digits. */
  bbps_ref_no: string;
  /** For whom the payment was, and from which account. Old payments lack this. */
  authenticators?: ParameterValue[];
  customer_name?: string;
  payment_account?: BillerRegistration['payment_account'];
}
