/*
 * Carries out one of three changes to the payment of a registered bill: schedule it, move it to
 * another day or stop it. The screen before hands over the change together with the bill, and the
 * flow begins with both. All three orders stand in the flow one after another, and each applies
 * only to its own change. Confirmation and result share their rows, which are worded for the
 * change.
 */
import { type ChangeReply, movePayment, schedulePayment, stopPayment } from '../../bank/registrations.ts';
import type { OrderService } from '../../bank/service.ts';
import { type OrderStep, order, orderFlow } from '../../kit/order/order.ts';
import type { Row } from '../../kit/rows/rows.ts';
import { writtenDay } from '../../runtime/formats/days.ts';
import { rupees } from '../../shell/amounts/amountTexts.ts';
import { billDeskHeader, billDeskPerson } from '../../shell/billers/aggregator.ts';
import { playPaidSound } from '../../shell/device/sound.ts';
import { loggedIn } from '../../shell/payments/payer.ts';
import { registeredBillRows, seenInBills } from './shared/registeredBills.ts';
import { emptySender } from './shared/registrations.ts';
import { type HandedChange, type ScheduleChange, scheduling } from './shared/screens.ts';

/** The customer has asked for one of three changes. */
function changing<const Request extends object>(
  asked: ScheduleChange,
  service: OrderService<Request, ChangeReply>,
  request: (order: HandedChange) => NoInfer<Request>,
): OrderStep<HandedChange> {
  // Builds the step for one change. What differs is the service, the request and the titles; the
  // rest is common to all three.
  return order(service, {
    // Without this condition, the flow would go through the orders of the other two changes as
    // well.
    only: ({ change }) => change === asked,
    request,
    // Only scheduling gives a sum. Moving and stopping leave it undefined.
    sum: ({ change, bill }) => (change === 'schedule' ? bill.billlist[0].net_billamount : undefined),
    kind: 'change',
    seenIn: seenInBills,
    titles:
      asked === 'stop'
        ? { success: 'Scheduled Payment Stopped Successfully', failure: 'Scheduled Payment Stop Failed' }
        : { success: 'Payment Scheduled Successfully', failure: 'Payment Schedule Failed' },
    // A failure shows the bank's reason, or the general text if that is empty, and blanks the
    // time. Any other verdict clears the reason and leaves the time alone, since spreading false
    // adds nothing.
    result: ({ verdict, reason }) => ({
      reason:
        verdict === 'failure' ? reason || 'unable to reach server at moment, please try again later.' : '',
      ...(verdict === 'failure' && { time: '' }),
    }),
    // The sound needs a clear 'success', so an undecided outcome stays silent.
    keep(_answer, { verdict }) {
      if (verdict === 'success') playPaidSound();
      return {};
    },
  });
}

/**
 * Moving and stopping name the existing payment by its id in the header. Scheduling uses a header
 * without one.
 */
const paymentHeader = ({ payment }: HandedChange) =>
  billDeskHeader(undefined, { paymentid: payment?.paymentid ?? '' });

const flow = orderFlow<HandedChange>({
  steps: [
    'confirm',
    changing('schedule', schedulePayment, ({ bill }) => ({
      Request: {
        BillDeskReqHeader: billDeskHeader(),
        ActionType: 'MODIFY_SCHEDULE_PAYMENT',
        BillDeskReqBody: paymentBody(bill),
      },
    })),
    changing('move', movePayment, (order) => ({
      Request: {
        BillDeskReqHeader: paymentHeader(order),
        ActionType: 'RE_SCHEDULE_PAYMENT',
        BillDeskReqBody: { schedule_date: order.bill.scheduledate },
      },
    })),
    changing('stop', stopPayment, (order) => ({
      Request: { BillDeskReqHeader: paymentHeader(order), ActionType: 'STOP_SCHEDULE_PAYMENT' },
    })),
    'result',
  ],
  rows: changeRows,
  exit: { screen: 'ViewPayBills' },
});
export const { proceed, leave, backPressed } = flow;

/** The customer has confirmed on the screen before: the panel opens at once. */
export function BBPS_Threefactor_Shown(): void {
  const change = scheduling.given();
  // Without a change handed over there is nothing to confirm.
  if (!change) {
    leave();
    return;
  }
  // The change must be in the flow before it proceeds, because the rows and the choice of order
  // depend on it.
  flow.begin(change);
  void flow.proceed();
}

/**
 * Pays the first bill of the list, so the list must not be empty. Both fees are zero, which is why
 * the payment and the debit carry the same amount.
 */
function paymentBody({ billlist: [bill], biller_name, fromAccnum, scheduledate }: HandedChange['bill']) {
  const { mobile, email } = loggedIn();
  return {
    billid: bill.billid,
    payment_type: 'billpay',
    payment_remarks: biller_name,
    payment_amount: bill.net_billamount,
    debit_amount: bill.net_billamount,
    cou_conv_fee: '0.00',
    bou_conv_fee: '0.00',
    payment_account: { account_number: fromAccnum ?? '', ifsc: '', payment_method: 'BankAccount' },
    customer: billDeskPerson({ mobile, email }),
    schedule_date: scheduledate,
    currency: '356',
    metadata: emptySender,
  };
}

/**
 * The first of the bill's usual rows is dropped, and a row with the deed and the biller's name
 * stands in front instead. A move, for example, shows 'Pay on' with the new day, 'Change date',
 * the other rows and the amount, but no account. Conditions that don't hold leave false in place
 * of a row.
 */
function changeRows({ change, bill }: HandedChange): Row[] {
  const { fromAccnum, scheduledate, billlist } = bill;
  const [, ...others] = registeredBillRows(bill);
  // Also stands above the MPIN, where "to" alone would mean a payment at once.
  const deed = change === 'stop' ? 'Stop payment' : `Pay on ${writtenDay(scheduledate)}`;
  return [
    [`${deed} to`, bill.biller_name],
    change !== 'stop' && ['Request', change === 'schedule' ? 'Pay later' : 'Change date'],
    ...others,
    change === 'schedule' && ['Pay from', fromAccnum],
    ['Amount', rupees(billlist[0].net_billamount), { total: true }],
  ];
}
