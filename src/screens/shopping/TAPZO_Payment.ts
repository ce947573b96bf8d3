/*
 * Pays an order of the shopping portal from one of the customer's accounts. The order lies in the
 * global `lTAPZO_PAYOBJ`, which is read as the module loads and so must be set before that. The
 * loader shows the order, asks the phone for a transaction ID and then offers the accounts. From
 * there the flow reads the payer, checks the balance, asks for confirmation and sends the order,
 * whose outcome goes to `settlePayment`.
 */
import { rejected } from '../../bank/paid.ts';
import { payPortalOrder } from '../../bank/shopping.ts';
import { askPhone } from '../../bridge/askPhone.ts';
import {
  cancelPayment,
  forbidReturn,
  offerPayingAccounts,
  readPayer,
} from '../../kit/accounts/partnerPayer.ts';
import { isCovered } from '../../kit/order/balance.ts';
import { order, orderFlow } from '../../kit/order/order.ts';
import { paintRows, type Row } from '../../kit/rows/rows.ts';
import type { DebitAccount } from '../../shell/accounts/debit.ts';
import { rupees, withoutCommas } from '../../shell/amounts/amountTexts.ts';
import { reportStep } from '../../shell/analytics.ts';
import { busyWhile } from '../../shell/busy.ts';
import { isIOS } from '../../shell/device/device.ts';
import { returnToStart } from '../../shell/navigation/page.ts';
import { settlePayment } from '../../shell/payments/askedPayments.ts';

/**
 * The global object itself, not a copy. `load_TAPZO_Payment` may replace its `transactionId`, so
 * the rows and the request read that member when they run; taken out here, it would keep the old
 * ID.
 */
const portalOrder = lTAPZO_PAYOBJ;
const { tapzoPayment, categoryPayload } = portalOrder;
const amount = withoutCommas(tapzoPayment.amount);
/**
 * The member's name differs between the platforms. With neither present the category is empty, and
 * an event reads "bazaro__transfer".
 */
const category = (isIOS() ? categoryPayload.category_name : categoryPayload.categoryName) ?? '';

const report = (step: string, click = '_click') =>
  reportStep(`bazaro_${category}_${step}`, `bazaro_${category}_${step}${click}`);

interface Payment {
  account: DebitAccount;
}

const flow = orderFlow<Payment>({
  steps: [
    'form',
    readPayer,
    ({ account }) => {
      // Comes before the balance check, so it also counts customers whose account doesn't cover
      // the amount.
      report('transfer');
      return isCovered(account.AccountNo, amount);
    },
    'confirm',
    order(payPortalOrder(category), {
      request: paymentRequest,
      sum: () => amount,
      kind: 'money',
      // The portal's order goes by `orderIdentifier`, which stays the same even when the
      // transaction ID is replaced.
      answered: (outcome) => settlePayment(tapzoPayment.orderIdentifier, outcome),
      events: {
        submitted: [`bazaro_${category}_auth`, `bazaro_${category}_auth_click`],
        refused: [`bazaro_${category}_failure`, `bazaro_${category}_failure`],
      },
      // The portal itself says that its order isn't paid.
      refused: ({ reason }) => (reason === rejected ? returnToStart : 'leave'),
    }),
    () => {
      // The empty ending gives both arguments of `reportStep` the same text, without "_click", as
      // nobody taps anything here.
      report('successful', '');
      return 'leave';
    },
  ],
  rows: ({ account }) => orderRows(['Pay from', account.AccountNo]),
  exit: returnToStart,
  views: { form: { back: cancelPayment } },
});
export const { proceed, backPressed } = flow;

const orderRows = (...more: Row[]): Row[] => [
  // Also stands above the MPIN: the portal calls the order by this number.
  ['Order ID', tapzoPayment.orderIdentifier],
  ['Transaction ID', portalOrder.transactionId],
  ...more,
  ['Amount', rupees(amount), { total: true }],
];

/** The members are in the order in which the bank reads them. */
function paymentRequest({ account }: Payment) {
  // Picked one by one, so that other members of the portal's object, such as `category_name`,
  // don't reach the bank.
  const { categoryId, categoryName, remarks, vendorName, param1, param2 } = categoryPayload;
  const { custId, userId } = Qzr.custDetails;
  return {
    categoryPayload: { categoryId, categoryName, remarks, vendorName, param1, param2 },
    CustId: custId,
    UserId: userId,
    FromAcc: account.AccountNo,
    FromAccType: account.Flg,
    transactionId: portalOrder.transactionId,
    orderIdentifier: tapzoPayment.orderIdentifier,
    PaymentAmt: amount,
    TranType: 'OWN',
    Remarks: '',
    categoryId: tapzoPayment.categoryId,
  };
}

export async function load_TAPZO_Payment(): Promise<void> {
  forbidReturn();
  // Shows the order at once with the ID it came with; the rows are painted again below, when the
  // phone has answered.
  paintRows('portalOrder', orderRows());
  // The portal has a separate ID for payments by the bank. Without one, the order keeps its own ID.
  const request = { action: 'TAPZO_PAYMENT_GETTXNID', ...tapzoPayment, paymentMode: 'QZR' };
  const { ok, reply } = await busyWhile(askPhone('nativeServiceExt', request, { patience: 5000 }));
  if (ok && reply.transactionId) portalOrder.transactionId = reply.transactionId;
  paintRows('portalOrder', orderRows());
  // Comes last, so that the transaction ID is settled before the customer is offered an account to
  // pay from.
  await offerPayingAccounts();
}
