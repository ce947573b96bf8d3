import type { Biller, BillerRegistration, BillPaymentRecord } from '../../src/bank/billerRecords.ts';
import type { BillPaymentRequest } from '../../src/bank/billers.ts';
import { writeDate } from '../../src/runtime/formats/dates.ts';
import { hundredths, plainAmount } from '../../src/shell/amounts/moneySums.ts';
import { agree } from './agree.ts';
import { billerOf } from './billers.ts';
import { daysFromNow, inDays } from './days.ts';
import { type Phone, perPhone } from './phone.ts';

/** The one list of billers that a customer has registered. */
export const registrations = perPhone((): BillerRegistration[] => [
  {
    billeraccountid: 'HBA0000001',
    billerid: 'KAVE',
    short_name: 'HOME POWER',
    registration_date: inDays(-286, 'dd-MM-yyyy'),
    authenticators: [{ parameter_name: 'Consumer Number', value: '4821300917' }],
    autopay_status: 'N',
  },
  {
    billeraccountid: 'HBA0000002',
    billerid: 'NETR',
    short_name: 'WATER',
    registration_date: inDays(-235, 'dd-MM-yyyy'),
    authenticators: [{ parameter_name: 'Connection Number', value: '7301128' }],
    autopay_status: 'Y',
    autopay_amount: '900.00',
    payment_account: { account_number: '50100012345678', payment_method: 'BankAccount' },
  },
]);

/** The one list of bills that a customer has paid or scheduled, the latest first. */
export const payments = perPhone((): BillPaymentRecord[] => {
  const day = daysFromNow(-32);
  return [newPayment(billerOf('VAYU')!, { billid: 'VAYU0', amount: '399.00', day })];
});

let count = 0;

interface NewPayment extends Pick<BillPaymentRecord, 'authenticators' | 'customer_name' | 'payment_account'> {
  billid: string;
  amount: string;
  account?: string;
  day?: Date;
  /** Paid only when its day comes. */
  isScheduled?: boolean;
}

export function newPayment(
  { billerid, biller_name, biller_category }: Biller,
  { billid, amount, account = '', day = new Date(), isScheduled, ...known }: NewPayment,
): BillPaymentRecord {
  count += 1;
  const number = String(count).padStart(8, '0');
  return {
    paymentid: `HBP${number}`,
    billeraccountid: account,
    billerid,
    billid,
    biller_name,
    biller_category,
    payment_amount: amount,
    txn_date_time: writeDate(day, 'dd-MM-yyyy HH:mm:ss'),
    payment_status: isScheduled ? 'SCHEDULED' : 'SUCCESS',
    biller_status: isScheduled || slowBillers.includes(billerid) ? 'PENDING' : 'SUCCESS',
    bbps_ref_no: `MV01${number}`,
    ...known,
  };
}

/** Billers whose systems book payments only overnight. */
const slowBillers = ['MYSR'];

type Known = BillerRegistration['authenticators'];

/** Names the bill that a biller has for a customer this month. */
export const billIdOf = (billerid: string, known: Known = []): string =>
  `${billerid}${known.map(({ value = '' }) => value.replace(/\W/g, '')).join('')}`;

/** What a customer owes a biller, after all their payments. The same number always has the same bill. */
export function billOf(phone: Phone, billerid: string, known: Known) {
  const billid = billIdOf(billerid, known);
  const ownPayments = payments(phone).filter((payment) => payment.billid === billid);
  const [scheduled, paid] = [true, false].map((isScheduled) =>
    ownPayments.filter(({ payment_status }) => (payment_status === 'SCHEDULED') === isScheduled),
  );
  const seed = [...billid].reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) % 55_000, 7);
  const owed = paid.reduce((rest, { payment_amount }) => rest - hundredths(payment_amount), 120_00 + seed);
  const from = new Date();
  const due = new Date();
  from.setDate(1);
  due.setDate(due.getDate() + 12);
  return {
    billid,
    billnumber: `${billerid}${String(seed).padStart(6, '0')}`,
    billstatus: scheduled.length > 0 ? 'SCHEDULED' : owed > 0 ? 'UNPAID' : 'PAID',
    billdate: writeDate(from, 'yyyyMMdd'),
    billduedate: writeDate(due, 'yyyyMMdd'),
    net_billamount: plainAmount(Math.max(0, owed)),
    customer_name: phone.customer.name,
  };
}

interface Checked {
  billerid: string;
  /** Only of a recharge: a bill has its own amount. */
  payment_amount?: string;
}

/** What billers have checked for a customer, by the ID that the payment brings back. */
const checks = perPhone(() => new Map<string, Checked>());

export const keepCheck = (phone: Phone, id: string, { billerid, payment_amount }: Checked): unknown =>
  checks(phone).set(id, { billerid, ...(payment_amount && { payment_amount }) });

/** Makes sure that a payment at once is the one that the biller has checked. */
export function agreeWithCheck(
  phone: Phone,
  { billerid }: Pick<Checked, 'billerid'>,
  { payment_type, validationid, payment_amount }: BillPaymentRequest['BillDeskReqBody'],
): void {
  if (payment_type !== 'instapay') return;
  if (!validationid) throw new Error(`${billerid} has not checked this payment`);
  agree({ billerid, payment_amount }, checks(phone).get(validationid) ?? {});
}
