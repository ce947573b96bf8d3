import type { Verdict } from '../../../bank/service.ts';
import {
  type PaymentLaunch,
  type PaymentReport,
  type PaymentSide,
  reportOf,
  type UpiReply,
} from '../../../bank/upi.ts';
import { askPhone } from '../../../bridge/askPhone.ts';
import { type AskedPayment, isSamePayment } from '../../../shell/formerPayments.ts';
import { hundredths } from '../../../shell/moneySums.ts';
import { belongsTo } from '../../../shell/session/owners.ts';

type Launch = Partial<PaymentLaunch>;

/** The payment that waits for the login, or until UPI is ready. It outlives the session. */
let waiting: Launch | undefined;
/** The latest request without an answer. Only the app that sent it still listens for the outcome. */
let latest: Launch | undefined;
belongsTo('customer', {
  forget: () => {
    latest = waiting;
  },
});

/** A payment that another app or a code has begun, and that no screen for it has taken over yet. */
export const waitingPayment = (): Launch | undefined => waiting;

export function letPaymentWait(launch: Launch): void {
  waiting = launch;
  latest = launch;
}

export function takeWaitingPayment(): Launch | undefined {
  const launch = waiting;
  waiting = undefined;
  return launch;
}

/** Another app asks again for what the customer is already paying. */
export function noteAsker(launch: Launch): void {
  latest = launch;
}

/** Whether the payee has set the amount. Otherwise the customer decides. */
export function isAmountFixed({ paymentAmt, minPaymentAmt, typed = [] }: Launch): boolean {
  const [amount, least] = [hundredths(paymentAmt), hundredths(minPaymentAmt)];
  return !typed.includes('amount') && amount > 0 && (!(least > 0) || least === amount);
}

export const askedBy = (launch: Launch): AskedPayment => ({
  payee: launch.payeeAddr?.toLowerCase() ?? '',
  amount: (isAmountFixed(launch) && launch.paymentAmt) || '',
  numbers: [launch.RefID, launch.tranID],
  tell: (verdict, reply) => tellApp(launch, wordToCaller(verdict, reply as UpiReply<PaymentReport>)),
});

/**
 * Tells the app that has requested a payment what came of it. If another one has requested a payment since, it would take
 * this for the outcome of its own.
 */
function tellApp(launch: Launch, response?: string): void {
  const isWaiting = latest?.launchType === 'INTENT' && isSamePayment(askedBy(latest), askedBy(launch));
  if (!response || !isWaiting) return;
  latest = undefined;
  void askPhone('nativeServiceExt', { action: 'UPI_INTENT_RESPONSE', response });
}

/**
 * The answer to the app that requested a payment. Returns undefined as long as the outcome isn't known, because that
 * app takes the first answer as final.
 */
export function wordToCaller(verdict?: Verdict, reply?: UpiReply<PaymentReport>): string | undefined {
  const report = reportOf(reply);
  if (!report || !verdict || verdict === 'pending') return undefined;
  const { Txn = {}, Resp = {} } = report;
  const payer: PaymentSide = Resp.Ref?.slice(0, 2).find((side) => side['@type'] === 'PAYER') ?? {};
  const values = {
    txnId: Txn['@id'],
    responseCode: payer['@respCode'],
    ApprovalRefNo: payer['@approvalNum'],
    Status: Resp['@result'],
    txnRef: Txn['@refId'],
  };
  // Written as that app reads it: no value is encoded.
  return Object.entries(values)
    .map(([name, value]) => `${name}=${value ?? ''}`)
    .join('&');
}
