/*
 * Plans payments of bills for a later day, moves or stops them, and lists the payments to one
 * registered biller. All of this works on the phone's list of payments: schedule puts a new one
 * in, and move and stop look theirs up by paymentid. A new payment is built from the registration
 * of the biller and its current bill, so the biller has to be registered first. No money moves
 * here, as the ledger is only asked for the account.
 */
import type { BillDeskHeader } from '../../../src/bank/billDesk.ts';
import type { BillPaymentRecord } from '../../../src/bank/billerRecords.ts';
import { listPaymentsTo } from '../../../src/bank/billers.ts';
import {
  type ChangeReply,
  movePayment,
  schedulePayment,
  stopPayment,
} from '../../../src/bank/registrations.ts';
import type { RequestOf } from '../../../src/bank/service.ts';
import { parseDate, writeDate } from '../../../src/runtime/formats/dates.ts';
import { agree } from '../agree.ts';
import { authorised } from '../authorised.ts';
import { billerOf } from '../billers.ts';
import { billIdOf, billOf, newPayment, payments, registrations } from '../bills.ts';
import { findAccount } from '../ledger.ts';
import type { Phone } from '../phone.ts';
import { answers, type Services } from '../service.ts';
import { answered, refused } from './billers.ts';

const outcome = (answer: object) => ({
  applnResponse: { status: 'success', exectime: new Date().toLocaleString('en-IN'), ...answer },
});

/**
 * Callers rely on a schedule_date written as day, month and year with hyphens. The exclamation
 * mark only tells the type checker that there is a date, and checks nothing at run time.
 */
const dayOf = ({ schedule_date = '' }: { schedule_date?: string }) => parseDate(schedule_date, 'dd-MM-yyyy')!;

function find(phone: Phone, { paymentid }: BillDeskHeader): BillPaymentRecord | undefined {
  return payments(phone).find((payment) => payment.paymentid === paymentid);
}

/** Pays a bill of a registered biller on a later day. */
function schedule(
  { Request: { BillDeskReqBody } }: RequestOf<typeof schedulePayment>,
  phone: Phone,
): ChangeReply {
  const { billid, payment_amount: amount, payment_account } = BillDeskReqBody;
  // A registration holds no billid, so it is worked out anew from the biller and authenticators of
  // each one and compared with the billid of the request.
  const registration = registrations(phone).find(
    ({ billerid, authenticators }) => billIdOf(billerid, authenticators) === billid,
  );
  // One refusal covers two cases: no registration has this billid, or its biller is not known to
  // billerOf.
  const biller = registration && billerOf(registration.billerid);
  if (!biller) return outcome(refused('There is no such bill.'));
  const { net_billamount } = billOf(phone, registration.billerid, registration.authenticators);
  // A bill is scheduled in full: the amount in the request has to agree with the net amount of the
  // bill as it is now.
  agree(BillDeskReqBody, { payment_amount: net_billamount });
  // The account found is not used and its balance is not compared, so a payment can be planned
  // before the money is there.
  findAccount(phone.ledger, payment_account.account_number);
  const account = registration.billeraccountid;
  const payment = newPayment(biller, {
    billid,
    amount,
    account,
    payment_account,
    day: dayOf(BillDeskReqBody),
    isScheduled: true,
  });
  // New payments go to the front of the list.
  payments(phone).unshift(payment);
  return outcome(answered({ paymentid: payment.paymentid }));
}

function move({ Request }: RequestOf<typeof movePayment>, phone: Phone): ChangeReply {
  const { BillDeskReqHeader, BillDeskReqBody } = Request;
  const payment = find(phone, BillDeskReqHeader);
  if (!payment) return outcome(refused('There is no such payment.'));
  // Only the date changes. The payment keeps its ID and its place in the list, which therefore is
  // not sorted by day.
  payment.txn_date_time = writeDate(dayOf(BillDeskReqBody), 'dd-MM-yyyy HH:mm:ss');
  return outcome(answered({ paymentid: payment.paymentid }));
}

function stop({ Request: { BillDeskReqHeader } }: RequestOf<typeof stopPayment>, phone: Phone): ChangeReply {
  const payment = find(phone, BillDeskReqHeader);
  if (!payment) return outcome(refused('There is no such payment.'));
  // The payment was just found in this list, so indexOf can't give -1 here, which splice would
  // take as the last payment.
  payments(phone).splice(payments(phone).indexOf(payment), 1);
  return outcome(answered({ paymentid: payment.paymentid }));
}

/**
 * The three changes have to be authorised, and the list is a plain answer. It holds each payment
 * with the given billeraccountid, whether scheduled or already made, and is empty for an ID
 * without payments.
 */
export const services: Services = {
  'HBDBBPSThreefactorAuth MODIFY_SCHEDULE_PAYMENT': authorised(schedulePayment, schedule),
  'HBDBBPSThreefactorAuth RE_SCHEDULE_PAYMENT': authorised(movePayment, move),
  'HBDBBPSThreefactorAuth STOP_SCHEDULE_PAYMENT': authorised(stopPayment, stop),
  DIZListPaymentWithFilter: answers(listPaymentsTo, ({ BillDeskReqHeader: { billeraccountid } }, phone) => ({
    StatusCode: '0',
    BillDeskRes: {
      Response: payments(phone).filter((payment) => payment.billeraccountid === billeraccountid),
    },
  })),
};
