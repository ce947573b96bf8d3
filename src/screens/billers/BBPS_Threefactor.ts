import type { Outcome } from '../../kit/authorise/outcome.ts';
import { orderRoad } from '../../kit/order/order.ts';
import type { Row } from '../../kit/rows/rows.ts';
import { writtenDay } from '../../runtime/formats/days.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { store } from '../../runtime/store.ts';
import { rupees } from '../../shell/amountTexts.ts';
import { billDeskHeader, billDeskPerson } from '../../shell/billers/aggregator.ts';
import { loggedIn } from '../../shell/payer.ts';
import { backToBills, registeredBillRows, seenInBills } from './shared/registeredBills.ts';
import { readChange, sender } from './shared/registrations.ts';
import {
  forgetChange,
  type HandedChange,
  handedChange,
  type ScheduleChange,
} from './shared/scheduledPayment.ts';

interface Kind {
  name: string;
  /** What the bank and the aggregator are asked to do. */
  action: string;
  titles: { success: string; failure: string };
}

const dated = { success: 'Payment Scheduled Successfully', failure: 'Payment Schedule Failed' };

const kinds: Record<ScheduleChange, Kind> = {
  schedule: { name: 'Pay later', action: 'MODIFY_SCHEDULE_PAYMENT', titles: dated },
  move: { name: 'Change date', action: 'RE_SCHEDULE_PAYMENT', titles: dated },
  stop: {
    name: 'Stop payment',
    action: 'STOP_SCHEDULE_PAYMENT',
    titles: { success: 'Scheduled Payment Stopped Successfully', failure: 'Scheduled Payment Stop Failed' },
  },
};

const road = orderRoad<HandedChange>({
  steps: [
    'confirm',
    {
      flow: ({ change }) => ({
        alias: kinds[change].action,
        service: 'HBDBBPSThreefactorAuth',
        names: ['BBPS_Threefactor.launchAuthPreApproved', 'BBPS_Threefactor.validatePreApprovedLoansAuthCB'],
      }),
      request: changeRequest,
      sum: ({ change, bill }) => (change === 'schedule' ? bill.billlist[0].net_billamount : undefined),
      read: readChange,
      kind: 'change',
      seenIn: seenInBills,
      result: ({ look, reason }, { change }) => ({
        title: kinds[change].titles[look === 'failure' ? 'failure' : 'success'],
        reason:
          look === 'failure' ? reason || 'unable to reach server at moment, please try again later.' : '',
      }),
      keep(_answer, { look }: Outcome) {
        if (look === 'success') fernlight.app.common.BharatConnectAudioPlay();
        return {};
      },
    },
    'result',
  ],
  rows: changeRows,
  forget: forgetChange,
  exit: backToBills,
});
export const { proceed, leave, backPressed } = road;

/** The customer has confirmed on the screen before: the panel opens at once. */
export function BBPS_Threefactor_Shown(): void {
  store('QZR-AUTH-SCR-BACK', 'ViewPayBills');
  const change = handedChange();
  if (!change) {
    leave();
    return;
  }
  road.begin(change);
  void road.proceed();
}

function changeRequest({ change, bill, payment }: HandedChange): object {
  const { action: ActionType } = kinds[change];
  if (change === 'schedule') {
    return {
      Request: { BillDeskReqHeader: billDeskHeader(), ActionType, BillDeskReqBody: paymentBody(bill) },
    };
  }
  return {
    Request: {
      BillDeskReqHeader: billDeskHeader(undefined, { paymentid: payment?.paymentid ?? '' }),
      ActionType,
      ...(change === 'move' && { BillDeskReqBody: { schedule_date: bill.scheduledate } }),
    },
  };
}

function paymentBody({
  billlist: [bill],
  biller_name,
  fromAccnum,
  scheduledate,
}: HandedChange['bill']): object {
  const { mobile, email } = loggedIn();
  return {
    billid: bill.billid,
    payment_type: 'billpay',
    payment_remarks: biller_name,
    payment_amount: bill.net_billamount,
    debit_amount: bill.net_billamount,
    cou_conv_fee: '0.00',
    bou_conv_fee: '0.00',
    payment_account: { account_number: fromAccnum, ifsc: '', payment_method: 'BankAccount' },
    customer: billDeskPerson({ mobile, email }),
    schedule_date: scheduledate,
    currency: '356',
    metadata: sender,
  };
}

function changeRows({ change, bill }: HandedChange): Row[] {
  const { fromAccnum, scheduledate, billlist } = bill;
  const [biller, ...others] = registeredBillRows(bill);
  const { name } = kinds[change];
  return [
    ...(change === 'stop'
      ? [[`${name} to`, bill.biller_name] satisfies Row]
      : [biller, ['Order', name] satisfies Row]),
    ...others,
    change !== 'stop' && ['Payment date', writtenDay(scheduledate)],
    change === 'schedule' && ['Pay from', fromAccnum],
    ['Amount', rupees(billlist[0].net_billamount), { total: true }],
  ];
}
