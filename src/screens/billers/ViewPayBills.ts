/*
 * Lists the bills of the customer's registered billers and pays one now, on a later day or on
 * another day than planned. load_ViewPayBills fills the list; openBill keeps the tapped bill and
 * starts the flow, which gathers account and amount in its draft and sends the order. Pay later
 * and Change date leave that path: paylaterforautopay asks for a day, and schedulePayLater hands
 * bill, day and account to the scheduling screen. An entry without a bill, or a biller that can be
 * paid at once, can go to the instant payment form instead.
 */
import { type BillPaymentRecord, isPayableAtOnce } from '../../bank/billerRecords.ts';
import {
  type BillPaymentRequest,
  listPaymentsTo,
  payRegisteredBill,
  type Receipt,
  type RegisteredBill,
} from '../../bank/billers.ts';
import { showNetworkMark } from '../../kit/billers/networkMark.ts';
import { fillField } from '../../kit/field/values.ts';
import { fillList, recordOf } from '../../kit/list/list.ts';
import { isCovered } from '../../kit/order/balance.ts';
import { order, orderFlow } from '../../kit/order/order.ts';
import { paintRows, type Row } from '../../kit/rows/rows.ts';
import { isPositive } from '../../kit/rules/amountRules.ts';
import { leaveTo } from '../../kit/views/wayOut.ts';
import { bankNow } from '../../runtime/formats/bankNow.ts';
import { writeDate } from '../../runtime/formats/dates.ts';
import { readDay, writtenDay } from '../../runtime/formats/days.ts';
import { guiutils } from '../../runtime/namespace.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { chosenAccount } from '../../shell/accounts/chosenAccount.ts';
import { payingRelations } from '../../shell/accounts/relations.ts';
import { owedNumber, rupees } from '../../shell/amounts/amountTexts.ts';
import { billDeskHeader, billDeskPayment, billDeskPerson } from '../../shell/billers/aggregator.ts';
import { setChosen } from '../../shell/chosenRecord.ts';
import { loggedIn } from '../../shell/payments/payer.ts';
import { tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { billIds as ids } from './shared/ids.ts';
import {
  keepReceipt,
  nothingOwed,
  offerBillPayers,
  readSum,
  seenInPayments,
  tellGone,
} from './shared/payment.ts';
import { billerOf, fetchBills, isScheduled, registeredBillRows } from './shared/registeredBills.ts';
import { isAutomatic } from './shared/registrations.ts';
import { instantPayment, type ScheduleChange, scheduling } from './shared/screens.ts';

/**
 * The draft of the flow, filled step by step. receipt is missing until the payment is made, and
 * paidRows relies on that.
 */
interface Payment {
  bill: RegisteredBill;
  account: string;
  amount: string;
  receipt?: Receipt;
  /** The payment to move. */
  scheduled?: BillPaymentRecord;
}

const home = (): void => leaveTo({ screen: 'UtilityBillPayment' });

/**
 * Carries the bill from openBill into the flow, whose second step copies it to the draft.
 */
let tapped: RegisteredBill | undefined;

/**
 * The steps run in order. After the list come the tapped bill, the accounts to pay from and the
 * rows of showBill. A scheduled bill stops at the scheduled view, whose buttons don't call
 * proceed, so it isn't paid a second time. Other bills go on from the bill view: the biller must
 * still be known, the amount readable and covered by the account, and then the order is sent.
 * later and move aren't steps; paylaterforautopay enters them through begin.
 */
const flow = orderFlow<Payment>({
  steps: [
    'list',
    () => tapped && { bill: tapped },
    () => offerBillPayers(home),
    showBill,
    { view: 'scheduled', only: ({ bill }) => isScheduled(bill) },
    'bill',
    ({ bill }) => billerOf(bill) !== undefined || tellGone(),
    () => readSum(ids.amount),
    ({ bill, account, amount }) =>
      isCovered(account, amount, { isCheckBillerAvail: 'Y', BillerId: bill.billeraccount.billerid }),
    order(payRegisteredBill, {
      request: paymentRequest,
      kind: 'money',
      seenIn: seenInPayments,
      titles: {
        success: 'Bill Payment Successful',
        pending: 'Payment Success Biller Status Pending',
        failure: 'Bill Payment  Failed',
      },
      events: {
        opened: ['bbps_view_bills_confirm', 'bbps_view_bills_confirm_click'],
        submitted: ['bbps_view_bills_auth', 'bbps_view_bills_auth_click'],
      },
      keep: keepReceipt,
      result: ({ verdict }) => (verdict === 'failure' ? { time: '' } : {}),
    }),
    'result',
  ],
  rows: paidRows,
  // One bill fewer may be due.
  exit: () => flow.restart(),
  again: 'bill',
  views: {
    list: { back: home },
    bill: { title: 'Pay bill' },
    scheduled: { title: 'Scheduled payment' },
    later: { title: 'Pay later' },
    move: { title: 'Change date' },
    result: { back: home },
  },
});
export const { proceed, leave, backPressed } = flow;

export async function load_ViewPayBills(): Promise<void> {
  const bills = await fetchBills();
  // An empty array is truthy, so a customer without bills sees the empty list; without a reply the
  // screen is left.
  if (!bills) {
    home();
    return;
  }
  fillList(ids.list, bills.map(shownBill));
  // So that no bill's payment has to wait for them.
  await payingRelations.latest();
}

export type BillToPay = ReturnType<typeof shownBill>;

/**
 * Turns a bill into the texts of its row. The bill itself goes along, so that the handlers get it
 * back from recordOf.
 */
function shownBill(bill: RegisteredBill) {
  const { biller_name, billeraccount, billlist } = bill;
  // Without a first entry in billlist these three are undefined, which later reads as no bill yet.
  const { billid, net_billamount, billduedate } = billlist?.[0] ?? {};
  const dueDay = readDay(billduedate ?? '');
  // The comparison is with midnight, so a bill due today becomes overdue tomorrow. One with
  // nothing owed doesn't become overdue.
  const isOverdue = dueDay !== null && dueDay < startOfToday() && isPositive(amountOf(bill));
  const autopay = isAutomatic(billeraccount) && `on auto pay up to ${rupees(billeraccount.autopay_amount)}`;
  // A missing date gives undefined here and a missing autopay gives false above; the filter below
  // drops both, so the joined text has no stray comma.
  const due = billduedate && `${isOverdue ? 'Overdue since' : 'Due'} ${writtenDay(billduedate)}`;
  return {
    // A biller can have several for one account.
    bill,
    short_name: billeraccount.short_name,
    biller_name,
    net_billamount,
    due: isScheduled(bill)
      ? 'Payment scheduled'
      : billid
        ? [due, autopay].filter(Boolean).join(', ')
        : 'No bill yet',
    action: isScheduled(bill) ? 'Details' : 'Pay',
  };
}

export function openBill(control: Element): void {
  const { bill } = recordOf<BillToPay>(control);
  // paymentRequest reads the ID of the first bill without a check, so an entry without one must
  // not enter the flow.
  if (!bill.billlist?.[0]?.billid) {
    askForBill(bill);
    return;
  }
  // Must be set before proceed is called, as the next step reads it.
  tapped = bill;
  // An account selected for one bill isn't selected for the next.
  setChosen(document.getElementById('FromAccRow')!, undefined);
  void flow.proceed();
}

/** Hands the bill to the form for any bill, if the biller can be paid there. A scheduled bill would be paid twice. */
export function payBillforInsta(control: Element): void {
  const { bill } = recordOf<BillToPay>(control);
  const biller = billerOf(bill);
  // If the biller is unknown, can't be paid at once or has a scheduled payment, the button does
  // the same as a tap on the row.
  if (biller && isPayableAtOnce(biller) && !isScheduled(bill)) instantPayment.open({ bill });
  else openBill(control);
}

/** The biller may have a bill by now. The form there opens with all that the biller knows about the customer. */
function askForBill(bill: RegisteredBill): void {
  const biller = billerOf(bill);
  // An unknown biller goes to the form as well; the message is for known billers that can't be
  // paid without a bill.
  if (biller && !isPayableAtOnce(biller)) {
    void tell(
      'PLQ-INFORMATION',
      'This biller has no bill for you yet. You will see it here once it is issued.',
    );
    return;
  }
  instantPayment.open({ bill });
}

/**
 * Empty text stands for no amount, so callers can pass the result on without checking for a bill.
 */
const amountOf = ({ billlist }: RegisteredBill): string => billlist?.[0]?.net_billamount ?? '';

/**
 * Fills the rows, the total and the amount field in advance, as the views bill, scheduled, later
 * and move share them. Returning true lets the flow go on without new fields for the draft.
 */
function showBill({ bill }: Payment): true {
  paintRows(ids.rows, registeredBillRows(bill));
  // Only a customer who pays now may choose the amount.
  paintRows(ids.total, [['Amount', rupees(amountOf(bill)), { total: true }]]);
  fillField(ids.amount, owedNumber(amountOf(bill)));
  showNetworkMark(billerOf(bill));
  return true;
}

function paymentRequest({ bill, account, amount }: Payment): BillPaymentRequest | undefined {
  const { custId, userId, mobile, email } = loggedIn();
  const biller = billerOf(bill);
  if (!biller) return undefined;
  const { biller_name } = biller;
  return {
    additionalData: {
      CustId: custId,
      UserId: userId,
      MobileNo: mobile,
      Email: email,
      ...billDeskPayment(biller, 'BILLPAYMENT'),
      // The biller knows whose bill it is.
      authenticators: [{ parameter_name: '', value: '' }],
    },
    BillDeskReqBody: {
      biller_name,
      billid: bill.billlist[0].billid,
      payment_type: 'billpay',
      payment_remarks: biller_name,
      payment_amount: amount,
      debit_amount: amount,
      payment_account: { account_number: account, ifsc: '', payment_method: 'BankAccount' },
      customer: billDeskPerson({ mobile, email }),
    },
  };
}

/**
 * Serves both before and after the payment. Without a receipt the two conditions give false in
 * place of the rows for the transaction and the biller's status.
 */
function paidRows({ bill, account, amount, receipt }: Payment): Row[] {
  const { bbps_ref_no, biller_status } = receipt?.response ?? {};
  return [
    ...registeredBillRows(bill),
    receipt !== undefined && billerOf(bill)?.isbillerbbps === 'Y' && ['R-Irazavo TXN ID', bbps_ref_no],
    receipt !== undefined && ['Biller status', biller_status],
    ['Pay from', account],
    ['Amount', rupees(amount), { total: true }],
  ];
}

/**
 * setHours returns a number of milliseconds, hence the new Date around it.
 */
const startOfToday = (): Date => new Date(bankNow().setHours(0, 0, 0, 0));

/** Asks for the day on which to pay the bill, for the first time or instead of another day. */
export async function paylaterforautopay(): Promise<void> {
  const { bill } = flow.draft;
  // Stays null if paying later isn't allowed or the date can't be read. If today is the 10th, a
  // last day of the 9th is refused below and one of the 10th is accepted.
  const last = bill.isPaylaterAllowed === 'Yes' ? readDay(bill.isPaylaterDate ?? '') : null;
  if (!last || last < startOfToday()) {
    await tell('PLQ-ERROR', 'Bill due date is expried. After due date, payment will not be available.');
    return;
  }
  // The customer's own payment replaces the one that autopay has set.
  const isMoved = isScheduled(bill) && !isAutomatic(bill.billeraccount);
  // A first schedule needs an amount owed; a move concerns a payment that exists already, so the
  // check is left out.
  if (!isMoved && !isPositive(amountOf(bill))) {
    await tell(...nothingOwed);
    return;
  }
  const scheduled = isMoved ? await findScheduled(bill) : undefined;
  if (isMoved && !scheduled) return;
  fillField(ids.day);
  // Limits the calendar to the days from today to the last day checked above.
  guiutils.initCalendar('', ids.day, { minDate: startOfToday(), maxDate: last });
  // schedulePayLater reads scheduled from the draft; for a first schedule it is undefined.
  flow.begin({ scheduled }, isMoved ? 'move' : 'later');
}

/** The payment of this bill that is still to come; undefined after telling the customer why there is none. */
async function findScheduled({
  billeraccount,
  billlist: [due],
}: RegisteredBill): Promise<BillPaymentRecord | undefined> {
  const { billeraccountid } = billeraccount;
  const request = { BillDeskReqHeader: billDeskHeader(undefined, { billeraccountid }) };
  const reply = await callBank(listPaymentsTo, request);
  if (!reply) return undefined;
  // A payment without a bill ID is kept, as nothing shows that it belongs to another bill; one
  // with a different ID is dropped. If three payments remain, at(-1) takes the third. A reply
  // without records gives an empty list and so undefined.
  const scheduled = (reply.BillDeskRes?.Response ?? [])
    .filter(
      (payment) => payment.billeraccountid === billeraccountid && payment.payment_status === 'SCHEDULED',
    )
    // The next bill of the same biller may be scheduled too.
    .filter(({ billid }) => !billid || billid === due.billid)
    .at(-1);
  if (!scheduled) await tell('PLQ-ERROR', 'No Payment Scheduled for the Bill');
  return scheduled;
}

export async function schedulePayLater(change: ScheduleChange): Promise<void> {
  const { bill, scheduled } = flow.draft;
  // The scheduling screen isn't opened until the field holds a day that can be read.
  const day = readDay(typedIn(ids.day));
  if (!day) {
    await tell('PLQ-INFORMATION', 'Please Select date to Schedule a Payment.');
    return;
  }
  // A first schedule needs an account; for a move this may stay undefined.
  const fromAccnum = chosenAccount('FromAccRow')?.AccountNo;
  // If there are no accounts, a button to try again is there instead.
  if (change === 'schedule' && !fromAccnum) return;
  // Makes a copy, so the bill in the draft doesn't gain these two fields. Day and month take two
  // digits each: 5 March is written 05-03, followed by the year.
  const chosen = { ...bill, fromAccnum, scheduledate: writeDate(day, 'dd-MM-yyyy') };
  scheduling.open({ change, bill: chosen, payment: scheduled });
}

/** Stops the payment that is still to come. */
export async function ListPaymentWithAPI(): Promise<void> {
  const { bill } = flow.draft;
  // Looks the payment up at the bank just before stopping it; if none is found, nothing is opened.
  const payment = await findScheduled(bill);
  if (payment) scheduling.open({ change: 'stop', bill, payment });
}
