/*
 * Covers recharges of mobile phones and televisions, from finding the operator and its plans to
 * the operator's check, the payment and the list of past recharges. Lookups and the check are read
 * by answeredByBillDesk. Payments after login are read by readPaid, which is given the recharge's
 * own reference, rechargeUrnNo, beside the answer.
 */
import { listed, unclear } from './answers.ts';
import { type PaymentBeforeLogin, payingBeforeLogin, unlocking } from './beforeLogin.ts';
import {
  aggregatorUnavailable,
  answeredByBillDesk,
  type BillDeskHeader,
  type BillDeskReply,
  noAnswer,
} from './billDesk.ts';
import type { ParameterValue } from './billerRecords.ts';
import type { BillPaymentRequest } from './billers.ts';
import type { CustomerId } from './ids.ts';
import { type PaymentAnswer, readPaid } from './paid.ts';
import type { ChangeService, OrderService, Service } from './service.ts';

/** The operator of a mobile number, by its first digits. */
export interface Detected {
  billerid: string;
  biller_name: string;
  circleid: string;
  circle_name: string;
}

/**
 * Takes only the reading of the reply from the helper. The two requests below spread its whole
 * result and then set their own failure rules, which win because they come last.
 */
export const findOperator: Service<{ BillDeskReqHeader: BillDeskHeader }, BillDeskReply<Detected>> = {
  name: 'DIZOperatorDetails',
  callId: '',
  says: answeredByBillDesk<Detected>({ reason: 'PLQ-INFO-001', missing: noAnswer }).says,
};

export interface Plan {
  planid: string;
  plan_category_name: string;
  plan_description?: string;
  amount: string;
  talktime?: string;
  plan_validity?: string;
  /** Its place under its category. */
  cat_seq?: string;
  /**
   * Both places are optional strings, so convert them before sorting: as text, "10" comes before
   * "2".
   */
  plan_seq?: string;
}

export const listPlans: Service<{ BillDeskReqHeader: BillDeskHeader }, BillDeskReply<Plan[]>> = {
  name: 'DIZRetreiveRechargePlans',
  callId: '',
  // For an operator without plans, the reply is empty.
  ...answeredByBillDesk({ missing: noAnswer, content: ({ StatusCode }) => StatusCode }),
  failure: { any: 'own text', withoutText: aggregatorUnavailable, network: aggregatorUnavailable },
};

/** A detail that an operator asks for. The value is left out if the customer has chosen none. */
export type OperatorValue = Pick<ParameterValue, 'parameter_name'> & {
  /**
   * The key is required even when its value is undefined, so that code building the list can't
   * forget it unnoticed.
   */
  value: string | undefined;
  seq?: string;
};

/** The operator's own check of a recharge. */
export const checkRecharge: Service<
  {
    BillDeskReqHeader: BillDeskHeader;
    BillDeskReqBody: {
      billerid: string;
      authenticators: OperatorValue[];
      additional_validation_details?: OperatorValue[];
      pay_multiple_bills: 'N';
      payment_amount: string;
      currency: string;
      customer: object;
    };
  },
  BillDeskReply<{ validationid: string }>
> = {
  name: 'DIZValidateInstaPayment',
  ...answeredByBillDesk({ reason: 'PLQ-INFO-001', missing: noAnswer }),
  failure: { any: unclear, otherStatus: unclear, network: unclear },
};

/**
 * Differs from a bill payment in that the body has neither biller_name nor billid; the operator is
 * named by billerid in additionalData instead.
 */
export interface RechargeRequest {
  additionalData: { billerid: string; subPaymentType: string; authenticators: OperatorValue[] };
  BillDeskReqBody: Omit<BillPaymentRequest['BillDeskReqBody'], 'biller_name' | 'billid'>;
}

interface Recharged extends PaymentAnswer {
  rechargeUrnNo?: string;
  /** The payment network's own reference. */
  response?: { source_ref_no?: string };
}

/**
 * The alias is all that differs between the two kinds of recharge. TXN_Amt is added here and isn't
 * part of RechargeRequest, so the payment before login doesn't ask for it.
 */
const recharging = (alias: string): OrderService<RechargeRequest & { TXN_Amt: string }, Recharged> => ({
  name: 'DIZRechargethreefactorAuth',
  changes: [],
  alias,
  names: ['launchMobileRechargeAuthDiv', 'validateAuthCB'],
  says: (answer) => readPaid(answer, answer.rechargeUrnNo),
});
export const recharge = {
  mobile: recharging('BILL_PAY_RECHARGE_MOB'),
  television: recharging('BILL_PAY_RECHARGE_DTH'),
};

export const unlockForRecharge = {
  mobile: unlocking('PRE_RECHARGE_MOB'),
  television: unlocking('PRE_RECHARGE_DTH'),
};
/**
 * One request serves both kinds here, whereas unlocking has one for each.
 */
export const rechargeBeforeLogin: PaymentBeforeLogin<RechargeRequest, Recharged> =
  payingBeforeLogin('DIZPreLoginRechargeAuth');

/** Recharges a television, for customers who confirm with OTP and TPIN. */
export const rechargeWithTpin: ChangeService<
  {
    FromAcc: string;
    FromAccType: string;
    OperatorName: string;
    RchMobileNo: string;
    CircleId: string;
    RchType: string;
    RchAmt: string;
  },
  { twoFactorAuthRes: Recharged }
> = {
  name: 'RechargeAuth_Req',
  changes: [],
  // The payment's answer lies one level deeper in this reply, so it is unwrapped first and then
  // read like the others.
  says: ({ twoFactorAuthRes: answer }) => readPaid(answer, answer.rechargeUrnNo),
};

export interface PastRecharge {
  biller_name: string;
  number: string;
  payment_amount: string;
  txn_date_time: string;
  payment_status: string;
  /** As on the receipt. Older recharges may lack it. */
  rechargeUrnNo?: string;
  account_number?: string;
}

export const listRecharges: Service<
  { custid: CustomerId; paymenttype: 'RECHARGE' },
  { RechargeHistory?: PastRecharge[] }
> = {
  name: 'MobileRechargeHistory',
  // The list is handed over separately because it may be missing from the answer.
  says: (answer) => ({ verdict: listed(answer, answer.RechargeHistory) }),
};
