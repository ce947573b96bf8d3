/*
 * Answers requests about recharges: which operator a number belongs to, which plans there are,
 * paying, and what was paid before. Mobile and television payments arrive in different request
 * shapes, so payRecharge and rechargeTelevision each check their own and then meet in pay. That
 * function debits the phone's ledger and adds a record to the phone's list of recharges. The
 * history request returns this same list, so a recharge shows there as soon as it is paid. A plan
 * whose price differs from the payment throws, while a balance that is too small gets an ordinary
 * failure reply.
 */
import {
  findOperator,
  listPlans,
  listRecharges,
  type PastRecharge,
  type Plan,
  type RechargeRequest,
  recharge,
  rechargeBeforeLogin,
  type rechargeWithTpin,
} from '../../../src/bank/recharges.ts';
import type { ReplyOf, RequestOf } from '../../../src/bank/service.ts';
import { writeDate } from '../../../src/runtime/formats/dates.ts';
import { hundredths } from '../../../src/shell/amounts/moneySums.ts';
import { accountOf, agree } from '../agree.ts';
import { authorised, paidBeforeLogin } from '../authorised.ts';
import { billerOf, checkBiller } from '../billers.ts';
import { agreeWithCheck } from '../bills.ts';
import { inDays } from '../days.ts';
import { debit, findAccount } from '../ledger.ts';
import { type Phone, perPhone } from '../phone.ts';
import { answers, type Searchable, type Services } from '../service.ts';
import { confirmedByTpin } from '../textOtp.ts';
import { answered, refused } from './billers.ts';
import { ownBillers } from './registrations.ts';

/** The latest first. */
const recharges = perPhone((): PastRecharge[] => [
  {
    biller_name: 'Vayu Mobile',
    number: '9845012345',
    payment_amount: '299.00',
    txn_date_time: inDays(-19, 'dd-MM-yyyy 18:20'),
    payment_status: 'Success',
    rechargeUrnNo: 'RCH104477120',
    account_number: '50100012345678',
  },
]);

/** Operators by the first digits of their numbers. */
const series: Record<string, string> = { 98: 'VAYP', 96: 'TARP', 97: 'JIOPRE', 94: 'SETP' };

/**
 * Looks only at the first two digits: 9845012345 gives 98, then VAYP, which billerOf turns into a
 * biller. A prefix outside the table leads to a refusal that the app can show, not to an
 * exception. The circle is the same for each number.
 */
function detect({
  BillDeskReqHeader: { operatorseriesid },
}: RequestOf<typeof findOperator>): ReplyOf<typeof findOperator> {
  const operator = billerOf(series[operatorseriesid.slice(0, 2)]);
  if (!operator) return refused('We could not find the operator of this number.');
  const { billerid, biller_name } = operator;
  return answered({ billerid, biller_name, circleid: '10', circle_name: 'Karnataka' });
}

/**
 * The price doubles as the ID: an amount of 199 gives the planid P199, so two plans of the same
 * price would share one. The extra members are spread last and would replace a member of the same
 * name.
 */
const plan = (
  [plan_category_name, cat_seq]: [string, string],
  plan_seq: string,
  amount: string,
  plan_description: string,
  more: Partial<Plan> = {},
): Plan => ({
  planid: `P${amount}`,
  plan_category_name,
  cat_seq,
  plan_seq,
  amount,
  plan_description,
  ...more,
});

const unlimited: [string, string] = ['Unlimited', '2'];
const topUp: [string, string] = ['Talktime', '1'];
/**
 * The order here carries no meaning: Unlimited 10 comes before Unlimited 2. Whoever needs the
 * order of cat_seq and plan_seq has to sort, and as numbers, because as text 10 comes before 2.
 */
const plans = [
  plan(unlimited, '10', '1000', 'Unlimited calls, 1.5 GB a day', { plan_validity: '84 Days' }),
  plan(topUp, '1', '20', 'For calls within India', { talktime: '14.95' }),
  plan(unlimited, '2', '199', 'Unlimited calls, 1 GB a day', { talktime: 'NA', plan_validity: '28 Days' }),
  plan(topUp, '2', '100', 'For calls within India', { talktime: '81.75' }),
];

function payRecharge({ additionalData, BillDeskReqBody }: RechargeRequest, phone: Phone) {
  const { payment_amount, payment_account } = BillDeskReqBody;
  const { biller_name, biller_category } = checkBiller(additionalData);
  // All checks of the request come before pay, so a request that fails one of them has not touched
  // the ledger or the history.
  agreeWithCheck(phone, additionalData, BillDeskReqBody);
  // The expected type of payment is derived from the category of the biller, not taken from the
  // request: DTH gives DTH Recharge, and any other category gives Mobile Recharge.
  agree(additionalData, {
    subPaymentType: biller_category === 'DTH' ? 'DTH Recharge' : 'Mobile Recharge',
  });
  // The operator knows a plan by its price.
  const plan = additionalData.authenticators.find(({ parameter_name }) => parameter_name === 'Id')?.value;
  // Amounts are compared in hundredths and not as text, so that 199 and 199.00 count as the same
  // price. Without an Id authenticator this comparison is skipped, as the customer then chose an
  // amount and no plan.
  if (plan && hundredths(plan) !== hundredths(payment_amount))
    throw new Error(`${payment_amount} are to be paid for a plan of ${plan}`);
  // The number is taken by position, not by parameter_name, so the first authenticator has to be
  // the one that holds it.
  const number = additionalData.authenticators[0].value ?? '';
  return pay(phone, payment_account.account_number, { biller_name, number, payment_amount });
}

type Recharged = Pick<PastRecharge, 'biller_name' | 'number' | 'payment_amount'>;

/**
 * The balance is compared before anything changes, so a refused recharge leaves both ledger and
 * history as they were. An amount equal to the balance still passes.
 */
function pay(phone: Phone, account: string, recharged: Recharged) {
  const exectime = new Date().toLocaleString('en-IN');
  const amount = hundredths(recharged.payment_amount);
  if (amount > findAccount(phone.ledger, account).balance) {
    return { status: 'failure', error: 'The balance of the account does not cover this recharge.', exectime };
  }
  debit(phone.ledger, account, amount, `${recharged.biller_name}, recharge`);
  // Takes the last nine digits of the clock in milliseconds: 1700000123456 becomes RCH000123456.
  // Record and reply carry the same value, so the customer can find the recharge again in the
  // history.
  const rechargeUrnNo = `RCH${String(Date.now()).slice(-9)}`;
  recharges(phone).unshift({
    ...recharged,
    rechargeUrnNo,
    account_number: account,
    txn_date_time: writeDate(new Date(), 'dd-MM-yyyy HH:mm'),
    payment_status: 'Success',
  });
  return { status: 'success', rechargeUrnNo, exectime, response: { source_ref_no: `MV02${rechargeUrnNo}` } };
}

/** The request of customers who confirm with OTP and TPIN. */
function rechargeTelevision(request: RequestOf<typeof rechargeWithTpin>, phone: Phone): object {
  const { FromAcc, OperatorName, RchMobileNo: number, RchAmt: payment_amount } = request;
  // The type of account in the request has to fit the Flg of the account that FromAcc names.
  agree(request, { FromAccType: accountOf(phone, FromAcc).Flg });
  // OperatorName holds a biller ID. AKASH, for example, is turned into Akash Television, the name
  // that goes into the ledger text and the history.
  const biller_name = ownBillers.find(({ BillerId }) => BillerId === OperatorName)?.BillerFullName ?? '';
  return pay(phone, FromAcc, { biller_name, number, payment_amount });
}

export const searchable: Searchable[] = [
  {
    name: 'Recharge',
    action: 'FavoriteRecharges',
    words: 'recharge mobile, mobile recharge, phone, prepaid, dth, top up, past recharges, recharge history',
  },
];

export const services: Services = {
  DIZOperatorDetails: answers(findOperator, detect),
  DIZRetreiveRechargePlans: answers(listPlans, ({ BillDeskReqHeader: { billerid, circle_name } }) => {
    // Both a known operator and a circle are required, but they don't select anything: each valid
    // request gets the same four plans.
    if (!billerOf(billerid) || !circle_name) throw new Error(`No operator has plans for "${circle_name}"`);
    return answered(plans);
  }),
  DIZRechargethreefactorAuth: authorised(recharge.mobile, payRecharge),
  DIZPreLoginRechargeAuth: paidBeforeLogin(rechargeBeforeLogin, payRecharge),
  RechargeAuth: confirmedByTpin(rechargeTelevision),
  MobileRechargeHistory: answers(listRecharges, (_request, phone) => ({ RechargeHistory: recharges(phone) })),
};
