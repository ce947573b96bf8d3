import { payBoardBill } from '../../bank/electricityBoard.ts';
import { refusedByBoard } from '../../bank/paid.ts';
import { isCovered } from '../../kit/order/balance.ts';
import { order, orderFlow } from '../../kit/order/order.ts';
import { paintRows, type Row } from '../../kit/rows/rows.ts';
import { leaveTo } from '../../kit/views/wayOut.ts';
import { isInFront } from '../../runtime/page/visibility.ts';
import { chosenAccount } from '../../shell/accounts/chosenAccount.ts';
import { rupees } from '../../shell/amounts/amountTexts.ts';
import { reportTap } from '../../shell/analytics.ts';
import { loggedIn } from '../../shell/payments/payer.ts';
import { type BoardBill, findBoardBill } from './shared/electricity.ts';
import { offerBillPayers } from './shared/payment.ts';
import { boardPayment } from './shared/screens.ts';

interface Payment {
  bill: BoardBill;
  account: string;
  accountKind: string;
  /** The board's number for the payment. */
  receipt?: string;
  /** The amount that the board has received. */
  paid?: string;
}

const flow = orderFlow<Payment>({
  steps: [
    'bill',
    choosePayer,
    ({ account, bill }) => isCovered(account, bill.amount),
    'confirm',
    order(payBoardBill, {
      request: paymentRequest,
      titles: { success: 'Payment Successful', failure: 'Payment Failed' },
      kind: 'money',
      // There the board says of each payment whether it has arrived.
      seenIn: ['your electricity payments', 'TNEBTransactions'],
      // Whatever else went wrong before the money left, the bill can still be paid.
      refused: (_outcome, { error }) => (error === refusedByBoard ? 'result' : 'back'),
      events: { submitted: ['tneb_fetch_auth', 'tneb_fetch_auth_click'] },
      keep({ tnebReceiptNo, tnebBillAmt }, { verdict }) {
        report('success');
        // A payment that the board hasn't accepted must not replace the bill, here or on the next confirmation.
        return verdict === 'success' ? { receipt: tnebReceiptNo, paid: tnebBillAmt } : {};
      },
    }),
    'result',
  ],
  rows: ({ bill, account, receipt, paid }) => [
    receipt !== undefined && ['Receipt number', receipt],
    ...consumerRows(bill),
    ['Tracking ID', bill.trackId],
    ['Pay from', account],
    ['Amount', rupees(paid || bill.amount), { total: true }],
  ],
  renew: renewBill,
  exit: goBack,
});
export const { proceed, leave, backPressed } = flow;

function goBack(): void {
  // Until the bill is paid, the customer finds the number where they typed it.
  if (flow.draft.receipt === undefined) boardPayment.handBack(flow.draft.bill);
  leaveTo({ screen: isInFront('bill') ? undefined : 'TNEBMenu' });
}

export async function load_TNEB(): Promise<void> {
  const bill = boardPayment.given();
  if (!bill) {
    leave();
    return;
  }
  showBill(bill);
  await offerBillPayers(leave);
}

function showBill(bill: BoardBill): void {
  flow.begin({ bill });
  paintRows('boardBillRows', [...consumerRows(bill), ['Amount', rupees(bill.amount), { total: true }]]);
}

/** The board identifies payments by the tracking ID, which comes with the bill. */
async function renewBill(): Promise<boolean> {
  const { consumer, region } = flow.draft.bill;
  const bill = await findBoardBill(consumer, region);
  if (!bill) return false;
  boardPayment.keep(bill);
  showBill(bill);
  return true;
}

const consumerRows = ({ region, consumer, name }: BoardBill): Row[] => [
  // Also stands above the MPIN, where a region would say little.
  ['Consumer number', consumer.slice(2)],
  ['Region', `${consumer.slice(0, 2)} - ${region}`],
  ['Consumer name', name],
];

function choosePayer(): Partial<Payment> | undefined {
  report('pay');
  const account = chosenAccount('FromAccRow');
  return account && { account: account.AccountNo, accountKind: account.Flg };
}

function paymentRequest({ bill, account, accountKind }: Payment) {
  const { custId, userId, mobile, email } = loggedIn();
  return {
    CustId: custId,
    UserId: userId,
    MobileNo: mobile,
    Email: email,
    TrackId: bill.trackId,
    TransDate: bill.date,
    BillAmount: bill.amount,
    ConsumerNo: bill.consumer,
    ConsumerName: bill.name,
    MblCode: bill.mobileCode,
    ForwardChecksum: bill.checksum,
    FromAcc: account,
    FromAccType: accountKind,
    // Here the bank expects the amount as the board has written it.
    TXN_Amt: bill.amount,
  };
}

function report(step: string): void {
  reportTap(`tneb_fetch_${step}`);
}
