import type { PaymentBeforeLogin } from '../../bank/beforeLogin.ts';
import { takeKeptMpin } from '../../shell/payer.ts';
import type { Outcome } from '../authorise/outcome.ts';
import { order, type Sending } from './order.ts';

interface Payment<Order, Request, More> extends Pick<Sending<Order>, 'result'> {
  request(order: Order): Request;
  /** The MPIN is good for one request: after a refusal the payer has to prove himself again. */
  restart(): void;
  keep?(answer: Partial<More>, outcome: Outcome): Partial<Order>;
}

/** The payment of somebody who has unlocked his accounts. `keep` gets what the service answers about it. */
export function payBeforeLogin<Order, Request extends object, More>(
  service: PaymentBeforeLogin<Request, More>,
  { request, restart, keep, result }: Payment<Order, Request, More>,
): Sending<Order> {
  return order(service, {
    request: (paid: Order) => ({ threeFactorAuthReq: { ...request(paid), PinNo: takeKeptMpin() } }),
    keep: (reply, outcome) => keep?.(reply.threeFactorAuthRes?.transferresponse ?? {}, outcome) ?? {},
    result,
    afterFailure: restart,
    // Only a login shows what has become of it.
    seenIn: ['your balance after the next login', 'Login'],
    kind: 'money',
    titles: { success: 'Payment Successful', failure: 'Payment Failed' },
  });
}
