import type { Verdict } from '../../../bank/service.ts';
import {
  type PaymentLaunch,
  type PaymentReport,
  type PaymentSide,
  reportOf,
  type UpiReply,
} from '../../../bank/upi.ts';
import { askPhone } from '../../../bridge/askPhone.ts';
import { belongsTo } from '../../../shell/session/owners.ts';

type Launch = Partial<PaymentLaunch>;

/** The payment that waits for the login, or until UPI is ready. It outlives the session. */
let waiting: Launch | undefined;
/** The latest request of another app. Only that app still listens for the outcome. */
let latest: string | undefined;
belongsTo('customer', {
  forget: () => {
    latest = waiting && idOf(waiting);
  },
});

/** The same for a request that comes twice. */
export const idOf = ({ req }: Launch): string => JSON.stringify(req);

/** A payment that another app or a code has begun, and that no screen for it has taken over yet. */
export const waitingPayment = (): Launch | undefined => waiting;

export function letPaymentWait(launch: Launch): void {
  waiting = launch;
}

export function takeWaitingPayment(): Launch | undefined {
  const launch = waiting;
  waiting = undefined;
  return launch;
}

/** Another app requests a payment, perhaps the one that the customer is already making. */
export function noteAsker(launch: Launch): void {
  latest = idOf(launch);
}

/**
 * Tells the app that has requested a payment what came of it. If another one has requested a payment since, it would take
 * this for the outcome of its own.
 */
export function tellApp(launch: Launch, verdict?: Verdict, reply?: unknown): void {
  const response = wordToCaller(verdict, reply as UpiReply<PaymentReport>);
  if (!response || latest !== idOf(launch)) return;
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
