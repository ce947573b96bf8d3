import { checkRecharge, type OperatorValue } from '../../../bank/recharges.ts';
import type { Row } from '../../../kit/rows/rows.ts';
import { rupees } from '../../../shell/amounts/amountTexts.ts';
import { billDeskHeader, billDeskPayment, billDeskPerson } from '../../../shell/billers/aggregator.ts';
import type { Payer } from '../../../shell/payments/payer.ts';
import { callBank } from '../../../shell/requests/callBank.ts';
import { numberLabels, type Recharge, type RechargeEntry } from './record.ts';

/** The values that the operator needs. It takes the plan by its ID for the check, and by its price for the payment. */
function valuesOf({ kind, operator, number, circle, plan }: RechargeEntry, isPaid: boolean): OperatorValue[] {
  const special: Record<string, string | undefined> =
    kind === 'mobile' ? { Circle: circle?.value, Id: isPaid ? plan?.amount : plan?.planid } : {};
  return (operator.authenticators ?? []).map(({ parameter_name, seq }) => ({
    parameter_name,
    value: parameter_name in special ? special[parameter_name] : number,
    ...((isPaid || kind === 'television') && { seq }),
  }));
}

/** The additional values that some mobile operators need: always the plan. */
function detailsOf({ kind, operator, plan }: RechargeEntry): {
  additional_validation_details?: OperatorValue[];
} {
  const details = operator.additional_validation_details ?? [];
  if (kind !== 'mobile' || details.length === 0) return {};
  const value = plan?.planid ?? '';
  return { additional_validation_details: details.map(({ parameter_name }) => ({ parameter_name, value })) };
}

/** Has the operator check the recharge. Returns undefined after telling the customer why it is refused. */
export async function validateRecharge(
  recharge: RechargeEntry,
  { custId, name, mobile, email }: Payer,
): Promise<Partial<Recharge> | undefined> {
  const reply = await callBank(checkRecharge, {
    BillDeskReqHeader: billDeskHeader({ customerid: custId }),
    BillDeskReqBody: {
      billerid: recharge.operator.billerid,
      authenticators: valuesOf(recharge, false),
      ...detailsOf(recharge),
      pay_multiple_bills: 'N',
      payment_amount: recharge.amount,
      currency: '356',
      customer: billDeskPerson({ name, mobile, email }),
    },
  });
  return reply && { validationid: reply.BillDeskRes?.Response?.validationid };
}

/** The request to the bank for a recharge. `customer` holds the details of a customer who has logged in. */
export function rechargeRequest(recharge: Recharge, { mobile, email }: Payer, customer: object = {}) {
  const { kind, operator, amount, account, validationid } = recharge;
  const { biller_name } = operator;
  return {
    additionalData: {
      ...customer,
      ...billDeskPayment(operator, 'RECHARGE', kind === 'mobile' ? 'Mobile Recharge' : 'DTH Recharge'),
      authenticators: valuesOf(recharge, true),
      ...detailsOf(recharge),
    },
    BillDeskReqBody: {
      payment_type: 'instapay',
      validationid,
      payment_remarks: biller_name,
      payment_amount: amount,
      debit_amount: amount,
      payment_account: { account_number: account, ifsc: '', payment_method: 'BankAccount' },
      customer: billDeskPerson({ mobile, email }),
    },
  };
}

/** The rows of a recharge, for its confirmation and its result. */
export function rechargeRows({ kind, operator, number, circle, plan, amount, account }: Recharge): Row[] {
  return [
    [numberLabels[kind], number],
    ['Operator', `${operator.biller_name} (${operator.billerid})`],
    circle !== undefined && ['Circle', circle.name],
    plan !== undefined && ['Plan', plan.plan_description || plan.plan_category_name],
    ['Pay from', account],
    ['Amount', rupees(amount), { total: true }],
  ];
}
