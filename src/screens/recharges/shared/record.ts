import type { Biller } from '../../../bank/billerRecords.ts';
import type { Plan } from '../../../bank/recharges.ts';
import type { SeenIn } from '../../../kit/authorise/unseen.ts';

/** Where the customer can see the outcome of a recharge whose answer was lost. */
export const seenInRecharges: SeenIn = ['your balance and your past recharges', 'LandingPage'];

/** What can be recharged. Each has a tab of the form, and a category of billers, its operators. */
export type RechargeKind = 'mobile' | 'television';

/** A region of an operator: its name, and the operator's own value for it. */
export interface Circle {
  name: string;
  value: string;
}

/** A recharge as entered in the form. */
export interface RechargeEntry {
  kind: RechargeKind;
  operator: Biller;
  number: string;
  /** Without grouping, with two decimals. */
  amount: string;
  circle?: Circle;
  plan?: Plan;
}

/** A recharge on its way from the form to its result. */
export interface Recharge extends RechargeEntry {
  account: string;
  accountKind: string;
  /** From the aggregator, which has checked the recharge. */
  validationid?: string;
}

/** The name of each kind's number, in requests and favourites too. */
export const numberLabels: Record<RechargeKind, string> = {
  mobile: 'Mobile Number',
  television: 'DTH Account Number',
};
