/*
 * Pays a request that was sent to the customer. The flow starts from the request kept in approval
 * and shows its rows for confirmation. Then readPayment adds the payment's data, approveRequest
 * carries it out, and tellPaid reports the result and leaves.
 */
import type { PendingRequest } from '../../bank/upiHistory.ts';
import type { Outcome } from '../../kit/authorise/outcome.ts';
import { orderFlow } from '../../kit/order/order.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { rupees } from '../../shell/amounts/amountTexts.ts';
import { hundredths, plainAmount } from '../../shell/amounts/moneySums.ts';
import { tell } from '../../shell/question.ts';
import { hasPin } from './shared/accounts.ts';
import { approveRequest, type UpiPayment } from './shared/payments.ts';
import { approval } from './shared/screens.ts';

interface Approval extends UpiPayment {
  request: PendingRequest;
}

/**
 * The refused setting stands after the spread of approveRequest, so it wins over any value that
 * comes from there.
 */
const { begin, ...flow } = orderFlow<Approval>({
  steps: ['confirm', readPayment, { ...approveRequest, refused: 'leave' }, tellPaid],
  rows: ({ request: { PAYEENAME, PAYEEADDR, PAYERADDR, EXIPRYDATETIME, MINAMOUNT } }) => [
    ['Pay to', PAYEENAME],
    ['UPI ID', PAYEEADDR],
    ['Pay from', PAYERADDR],
    ['Valid until', momentText(EXIPRYDATETIME)],
    ['Amount', rupees(MINAMOUNT), { total: true }],
  ],
  views: { confirm: { back: { screen: 'UPIFundRequestDetails' } } },
  // The list still has the request until the bank has answered.
  exit: { screen: 'UPI_Menu', isHome: true },
});
export const { proceed, backPressed } = flow;

export function load_UPICollectMoneyApprove(): void {
  begin(approval.given());
}

async function readPayment({ request, account }: Approval): Promise<Partial<Approval> | undefined> {
  // Returning undefined here keeps the flow from reaching approveRequest.
  if (!account || !hasPin(account)) {
    await tell(
      'PLQ-ERROR-001',
      "You can't pay from this UPI ID. Please link its account and set a UPI PIN first.",
    );
    return undefined;
  }
  const { TRANSACTIONID: txnId, PAYEEADDR: address, PAYEENAME: name, MINAMOUNT } = request;
  // MINAMOUNT is also the amount in the confirmation rows, so the customer pays what they were
  // shown.
  return { txnId, payee: { address, name }, amount: plainAmount(hundredths(MINAMOUNT)) };
}

async function tellPaid(_paid: Approval, { reference }: Outcome): Promise<'leave'> {
  // The reference may be missing. With 123 the message ends in "Reference number: 123", otherwise
  // that part is left out.
  const number = reference ? `Reference number: ${reference}` : '';
  await tell('PLQ-INFORMATION', `Transfer successfully! ${number}`);
  return 'leave';
}
