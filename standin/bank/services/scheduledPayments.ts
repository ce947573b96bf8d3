import { parseDate, writeDate } from '../../../src/runtime/formats/dates.ts';
import type { BillPaymentRecord } from '../../../src/shell/billers/record.ts';
import { authorised } from '../authorised.ts';
import { billerOf } from '../billers.ts';
import { billIdOf, newPayment, payments, registrations } from '../bills.ts';
import type { Phone } from '../phone.ts';
import type { Services } from '../service.ts';
import { answered, refused } from './billers.ts';

interface ScheduleRequest {
  Request: {
    BillDeskReqHeader: { paymentid?: string };
    BillDeskReqBody: { billid: string; payment_amount: string; schedule_date: string };
  };
}

const outcome = (answer: object) => ({
  applnResponse: { status: 'success', exectime: new Date().toLocaleString('en-IN'), ...answer },
});

const dayOf = ({ schedule_date }: { schedule_date: string }) => parseDate(schedule_date, 'dd-MM-yyyy')!;

function find(phone: Phone, { paymentid }: { paymentid?: string }): BillPaymentRecord | undefined {
  return payments(phone).find((payment) => payment.paymentid === paymentid);
}

/** Pays a bill of a registered biller on a later day. */
function schedule({ Request: { BillDeskReqBody } }: ScheduleRequest, phone: Phone): object {
  const { billid, payment_amount: amount } = BillDeskReqBody;
  const registration = registrations(phone).find(
    ({ billerid, authenticators }) => billIdOf(billerid, authenticators) === billid,
  );
  const biller = registration && billerOf(registration.billerid);
  if (!biller) return outcome(refused('There is no such bill.'));
  const account = registration.billeraccountid;
  const payment = newPayment(biller, {
    billid,
    amount,
    account,
    day: dayOf(BillDeskReqBody),
    isScheduled: true,
  });
  payments(phone).unshift(payment);
  return outcome(answered({ paymentid: payment.paymentid }));
}

function move({ Request: { BillDeskReqHeader, BillDeskReqBody } }: ScheduleRequest, phone: Phone): object {
  const payment = find(phone, BillDeskReqHeader);
  if (!payment) return outcome(refused('There is no such payment.'));
  payment.txn_date_time = writeDate(dayOf(BillDeskReqBody), 'dd-MM-yyyy HH:mm:ss');
  return outcome(answered({ paymentid: payment.paymentid }));
}

function stop({ Request: { BillDeskReqHeader } }: ScheduleRequest, phone: Phone): object {
  const payment = find(phone, BillDeskReqHeader);
  if (!payment) return outcome(refused('There is no such payment.'));
  payments(phone).splice(payments(phone).indexOf(payment), 1);
  return outcome(answered({ paymentid: payment.paymentid }));
}

export const services: Services = {
  'HBDBBPSThreefactorAuth MODIFY_SCHEDULE_PAYMENT': authorised(schedule),
  'HBDBBPSThreefactorAuth RE_SCHEDULE_PAYMENT': authorised(move),
  'HBDBBPSThreefactorAuth STOP_SCHEDULE_PAYMENT': authorised(stop),
  DIZListPaymentWithFilter: ({ BillDeskReqHeader: { billeraccountid } }, phone) => ({
    StatusCode: '0',
    BillDeskRes: {
      Response: payments(phone).filter((payment) => payment.billeraccountid === billeraccountid),
    },
  }),
};
