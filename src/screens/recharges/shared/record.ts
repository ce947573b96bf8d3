import type { Biller } from '../../../shell/billers/record.ts';

/** What can be recharged. Each has a tab of the form, and a category of billers, its operators. */
export type Kind = 'mobile' | 'television';

export interface Plan {
  planid: string;
  plan_category_name: string;
  plan_description?: string;
  amount: string;
  talktime?: string;
  plan_validity?: string;
  /** Its place under its category. */
  cat_seq?: string;
  plan_seq?: string;
}

/** A region of an operator: its name, and what the operator calls it. */
export interface Circle {
  name: string;
  value: string;
}

/** Whose a mobile number is, by its first digits. */
export interface Detected {
  billerid: string;
  biller_name: string;
  circleid: string;
  circle_name: string;
}

/** A recharge as it stands in the form. */
export interface Filled {
  kind: Kind;
  operator: Biller;
  number: string;
  /** Without grouping, with two decimals. */
  amount: string;
  circle?: Circle;
  plan?: Plan;
}

/** A recharge on its way from the form to its result. */
export interface Recharge extends Filled {
  account: string;
  /** Kind of that account. */
  accountKind: string;
  /** Given by the aggregator, who has checked the recharge. */
  validationid?: string;
}

/** What the number of each kind is called, in requests and among the favourites too. */
export const numberLabels: Record<Kind, string> = {
  mobile: 'Mobile Number',
  television: 'DTH Account Number',
};

/** A recharge of the past. */
export interface PastRecharge {
  biller_name: string;
  number: string;
  payment_amount: string;
  txn_date_time: string;
  payment_status: string;
}
