import { isNull } from '../../runtime/values.ts';
import { takeKeptMpin } from '../../shell/payer.ts';
import type { Outcome } from '../authorise/outcome.ts';
import type { SeenIn } from '../authorise/unseen.ts';
import type { Sending } from './order.ts';

/** Whether the bank has unlocked the payer's accounts; if not, why. Without a reason of its own it says `unclear`. */
export function readUnlocked(answer: { status?: string; error?: string }, unclear?: string): Outcome {
  const { status, error } = answer;
  if (status === 'success') return { look: 'success' };
  return { look: 'failure', reason: (status === 'failure' && error) || unclear };
}

interface Paid {
  /** "0" when the payment was made. */
  statuscode?: string;
  bankRefno?: string;
  rechargeUrnNo?: string;
  exectime?: string;
  error?: string;
}

const answerOf = (reply: { threeFactorAuthRes?: { transferresponse?: Paid } }): Paid | undefined =>
  reply.threeFactorAuthRes?.transferresponse;

function readPaid(reply: object): Outcome | undefined {
  const answer = answerOf(reply);
  if (!answer) return undefined;
  const { statuscode, bankRefno, rechargeUrnNo, exectime: time, error: reason } = answer;
  // Without a verdict nobody knows whether the money has left.
  if (isNull(statuscode) && !reason) return undefined;
  const look = statuscode === '0' ? 'success' : 'failure';
  return { look, reference: bankRefno || rechargeUrnNo, time, reason };
}

/** Only a login shows what has become of it. */
const seenIn: SeenIn = ['your balance after the next login', 'Login'];

interface Payment<Order> extends Pick<Sending<Order>, 'result' | 'keep'> {
  service: string;
  request(order: Order): object;
  /** The MPIN is good for one request: after a refusal the payer has to prove himself again. */
  restart(): void;
}

/** The payment of somebody who has unlocked his accounts. `keep` gets what the service answers about it. */
export function payBeforeLogin<Order>({
  request,
  restart,
  keep,
  ...payment
}: Payment<Order>): Sending<Order> {
  return {
    ...payment,
    callId: 'TransferAuth',
    request: (order) => ({ threeFactorAuthReq: { ...request(order), PinNo: takeKeptMpin() } }),
    read: readPaid,
    keep: (reply, outcome) => keep?.(answerOf(reply), outcome) ?? {},
    afterFailure: restart,
    seenIn,
    kind: 'money',
    titles: { success: 'Payment Successful', failure: 'Payment Failed' },
  };
}
