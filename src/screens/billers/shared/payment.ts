import { type Biller, isPayableAtOnce } from '../../../bank/billerRecords.ts';
import { type Bill, fetchBill, type Receipt } from '../../../bank/billers.ts';
import type { Notice } from '../../../bank/service.ts';
import { preparePayers } from '../../../kit/accounts/chooser.ts';
import { isAccepted, type Outcome } from '../../../kit/authorise/outcome.ts';
import type { SeenIn } from '../../../kit/authorise/unseen.ts';
import { limitsOf } from '../../../kit/billers/limits.ts';
import {
  collectParameters,
  type FilledParameter,
  isListParameter,
  keptValue,
} from '../../../kit/billers/parameters.ts';
import { fillField } from '../../../kit/field/values.ts';
import { paintRows, type Row } from '../../../kit/rows/rows.ts';
import { isAmount, isPositive, isPositiveAmount } from '../../../kit/rules/amountRules.ts';
import { type Rule, readFields } from '../../../kit/rules/rules.ts';
import { momentText, writtenDay } from '../../../runtime/formats/days.ts';
import { setText } from '../../../runtime/page/text.ts';
import { hide } from '../../../runtime/page/visibility.ts';
import { chosenAccount } from '../../../shell/accounts/chosenAccount.ts';
import { owedNumber, rupees } from '../../../shell/amounts/amountTexts.ts';
import { isServiceOpen } from '../../../shell/availability/switches.ts';
import { billDeskHeader, billDeskPayment, billDeskPerson } from '../../../shell/billers/aggregator.ts';
import { playPaidSound } from '../../../shell/device/sound.ts';
import { ofPage } from '../../../shell/navigation/leaving.ts';
import type { Payer } from '../../../shell/payments/payer.ts';
import { tell } from '../../../shell/question.ts';
import { callBank } from '../../../shell/requests/callBank.ts';
import { type BillerForm, type BillerRules, billerForm } from './billerForm.ts';
import { amountField } from './ids.ts';
import { parameterRows } from './parameterRows.ts';

/** A bill on its way from the form to the receipt. */
export interface BillPayment {
  biller: Biller;
  parameters: FilledParameter[];
  /** Only of a biller whose bills can be fetched. */
  bill?: Bill;
  /** The bank's remark about an amount that may still change. */
  warning?: string;
  account: string;
  amount: string;
  receipt?: Receipt;
}

/** Where customers can see whether a payment whose answer was lost was made. */
export const seenInPayments: SeenIn = ['your balance and your bill payment history', 'LandingPage'];

export async function tellGone(): Promise<false> {
  await tell('PLQ-INFORMATION', 'This biller is no longer available here. Please pay it directly.');
  return false;
}

/** The form of a payment at once. */
export function paymentForm(rules: Pick<BillerRules, 'all'> = {}): BillerForm {
  const form = billerForm({
    ...rules,
    refuse: (biller) =>
      isPayableAtOnce(biller)
        ? undefined
        : 'This Biller is not allowed for Instant Bill Payment,Kindly Register the Biller and check for Bill',
    changed(biller) {
      setText('fetchBill', biller && !isFetched(biller) ? 'Next' : 'Get bill');
      hide('missingDetails');
    },
    checked: 2,
  });
  return {
    ...form,
    read() {
      const filled = form.read();
      // Not every biller belongs to the network that the bank can close.
      return filled?.biller.isbillerbbps !== 'Y' || isServiceOpen('BBPS') ? filled : undefined;
    },
  };
}

export const isFetched = ({ online_validation }: Biller): boolean => online_validation !== 'N';

export const nothingOwed: Notice = ['PLQ-INFORMATION', 'There is nothing to pay on this bill.'];

/** Some billers only accept the whole bill. */
const isWhole = ({ partial_pay }: Biller): boolean => partial_pay === 'N';

/** A whole bill can't be paid if nothing is due, or if the customer has paid ahead. */
async function isOwed(biller: Biller, amount: string): Promise<boolean> {
  if (!isWhole(biller) || isPositive(amount)) return true;
  await tell(...nothingOwed);
  return false;
}

/** A gas distributor's ID may be typed with its town. The search for a bill takes the ID alone. */
function forSearch(category: string, filled: FilledParameter): FilledParameter {
  const { parameter, value } = filled;
  const isDistributor =
    ['Gas', 'LPG Cylinder'].includes(category) &&
    parameter.parameter_name === 'Distributor ID' &&
    !isListParameter(parameter);
  return isDistributor ? { parameter, value: value.split(' ')[0] } : filled;
}

/** Fetches the bill. Some billers accept any amount, and have no bill to fetch. */
export async function findBill(
  { biller, parameters }: BillPayment,
  payer: Payer,
): Promise<Partial<BillPayment> | false> {
  if (!isFetched(biller)) return { bill: undefined };
  const { billerid, biller_category, biller_name } = biller;
  const reply = await callBank(
    fetchBill,
    {
      BillDeskReqHeader: billDeskHeader(),
      BillDeskReqBody: {
        billerid,
        biller_category,
        biller_name,
        authenticators: collectParameters(parameters.map((one) => forSearch(biller_category, one))),
        pay_multiple_bills: 'N',
        currency: '356',
        customer: billDeskPerson(payer),
      },
    },
    { keepRequestKey: true },
  );
  if (!reply) return false;
  const { isBillerFlucating, message = '', BillDeskRes } = reply;
  const bill = BillDeskRes!.Response!;
  const warning = isBillerFlucating === 'Y' ? message : undefined;
  return (await isOwed(biller, amountOf(bill))) && { bill, warning };
}

const amountOf = (bill?: Bill): string => bill?.billlist?.[0]?.net_billamount ?? '';

function billRows({ parameters, bill }: BillPayment): Row[] {
  const { customer_name, billnumber, billdate, billduedate } = bill?.billlist?.[0] ?? {};
  return [
    ...parameterRows(parameters),
    Boolean(customer_name) && ['Customer name', customer_name],
    Boolean(billnumber) && ['Bill number', billnumber],
    Boolean(billdate) && ['Bill date', writtenDay(billdate)],
    Boolean(billduedate) && ['Due date', writtenDay(billduedate)],
  ];
}

/** A discount may also be a percentage, such as "10%". */
const sum = (value = '') => (isAmount(value) ? rupees(value) : value);

/** The payment's rows for its confirmation and its result. */
export function paymentRows(payment: BillPayment): Row[] {
  const { biller, bill, account, amount, receipt } = payment;
  const terms: [string, string | undefined][] = [
    ['Pay early by', writtenDay(bill?.early_billduedate)],
    ['Discount for paying early', sum(bill?.early_billdiscount)],
    ['Amount if paid early', sum(bill?.early_billamount)],
    ['Charges for paying late', sum(bill?.late_payment_charges)],
    ['Amount if paid late', sum(bill?.late_payment_amount)],
  ];
  return [
    // The money goes to the selected biller, whatever name its bills have.
    ['Biller', biller.biller_name],
    ...billRows(payment),
    ...terms.filter(([, value]) => value),
    receipt !== undefined && ['Biller ID', biller.billerid],
    ['Pay from', account],
    ['Amount', rupees(amount), { total: true }],
  ];
}

/** The amount last asked of the customer on the open page. */
const asked = ofPage<string>();

/** Shows the bill, with its amount. If it may be paid in part, or there is none, the customer types the amount. */
export function showBill(payment: BillPayment): true {
  const { biller, parameters, bill } = payment;
  const amount = amountOf(bill);
  const asks = JSON.stringify([biller.billerid, parameters, amount]);
  paintRows('billRows', [
    ['Biller', bill?.biller_name || biller.biller_name],
    ...billRows(payment),
    ['Biller ID', bill?.billerid || biller.billerid],
  ]);
  // The customer can't change the amount of a whole bill.
  (document.getElementById(amountField) as HTMLInputElement).disabled = amount !== '' && isWhole(biller);
  // A customer who returns, for instance after a refusal, finds the amount that they typed.
  if (asked.value !== asks) fillField(amountField, owedNumber(amount));
  asked.value = asks;
  return true;
}

export function readBillPayment({ biller }: BillPayment): Partial<BillPayment> | undefined {
  const { disabled: isFixed } = document.getElementById(amountField) as HTMLInputElement;
  // The limits are for customers who choose the amount.
  return readSum(amountField, isFixed ? [] : limitsOf(biller));
}

/** The selected account and the typed amount; undefined after telling the customer what is wrong. */
export function readSum(
  field: ElementId,
  limits: Rule[] = [],
): { account: string; amount: string } | undefined {
  const account = chosenAccount('FromAccRow')?.AccountNo;
  const typed = readFields({
    amount: [field, [isPositiveAmount, 'Please enter a valid Payable amount.'], ...limits],
  });
  return typed && account ? { ...typed, account } : undefined;
}

/**
 * The bank's request for a payment. `named` is what the biller learns about the payer, besides the mobile number and
 * the e-mail address.
 */
export function billPaymentRequest(
  { biller, parameters, bill, account, amount }: BillPayment,
  { custId, userId, mobile, email }: Payer,
  named: Pick<Partial<Payer>, 'name' | 'pan'> = {},
) {
  return {
    additionalData: {
      CustId: custId,
      UserId: userId,
      MobileNo: mobile,
      Email: email,
      ...billDeskPayment(biller, 'PAYMENT'),
      authenticators: collectParameters(parameters),
    },
    BillDeskReqBody: {
      ...(isFetched(biller)
        ? { payment_type: 'instapay', validationid: bill?.validationid }
        : { payment_type: 'adhoc' }),
      payment_remarks: biller.biller_name,
      payment_amount: amount,
      debit_amount: amount,
      payment_account: { account_number: account, ifsc: '', payment_method: 'BankAccount' },
      customer: billDeskPerson({ ...named, mobile, email }),
    },
  };
}

/** Offers the accounts to pay from, unless they are already there. */
export async function offerBillPayers(leave: () => void): Promise<boolean> {
  if (chosenAccount('FromAccRow')) return true;
  const refusal = 'You are not allowed for this Payment.';
  return preparePayers('FromAccRow', { refusal, refused: leave });
}

/** Keeps the bank's answer to a payment that the biller has, or may still accept. */
export function keepReceipt(receipt: Receipt, outcome: Outcome): { receipt?: Receipt } {
  if (outcome.verdict === 'success') playPaidSound();
  return isAccepted(outcome) ? { receipt } : {};
}

export function showReceipt({ biller, bill, receipt = {} }: BillPayment, { name, mobile }: Payer): true {
  const { billDeskUrnNo, response = {} } = receipt;
  const { customer_name } = bill?.billlist?.[0] ?? {};
  paintRows('receiptRows', [
    ['Biller ID', response.billerid],
    ['Biller', response.biller_name || biller.biller_name],
    ['Reference number', billDeskUrnNo],
    ['R-Irazavo TXN ID', response.bbps_ref_no],
    ['Date and time', momentText(response.txn_date_time)],
    // Some billers don't reveal their customer's name.
    Boolean(customer_name) && ['Customer name', customer_name],
    ['Paid by', name],
    ['Mobile number', mobile],
    ['Payment mode', response.payment_account?.payment_method],
    ['Payment channel', 'Agent'],
    ['Bill reference', response.validationid],
    ['Payment status', response.payment_status],
    ['Biller status', response.biller_status],
    ['Fee', sum(response.bou_conv_fee)],
    ['Source reference', response.source_ref_no],
    ...(response.additional_info ?? []).map((one): Row => [one.parameter_name, keptValue(one, biller)]),
    ['Amount', rupees(response.payment_amount), { total: true }],
  ]);
  return true;
}
