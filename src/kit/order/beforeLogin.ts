import type { PaymentBeforeLogin } from '../../bank/beforeLogin.ts';
import { takeKeptMpin } from '../../shell/payments/payer.ts';
import type { Outcome } from '../authorise/outcome.ts';
import { type OrderStep, order } from './order.ts';

interface Payment<Draft, Request, More> extends Pick<OrderStep<Draft>, 'result'> {
  request(draft: Draft): Request;
  /** The MPIN is valid for one request. After a refusal, payers have to prove again who they are. */
  restart(): void;
  keep?(answer: Partial<More>, outcome: Outcome): Partial<Draft>;
}

/** A payment from accounts that the payer has unlocked. `keep` gets the service's answer about it. */
export function payBeforeLogin<Draft, Request extends object, More>(
  service: PaymentBeforeLogin<Request, More>,
  { request, restart, keep, result }: Payment<Draft, NoInfer<Request>, More>,
): OrderStep<Draft> {
  return order(service, {
    request: (paid: Draft) => ({ threeFactorAuthReq: { ...request(paid), PinNo: takeKeptMpin() } }),
    keep: (reply, outcome) => keep?.(reply.threeFactorAuthRes?.transferresponse ?? {}, outcome) ?? {},
    result,
    afterFailure: restart,
    // Only a login shows the outcome.
    seenIn: ['your balance after the next login', 'Login'],
    kind: 'money',
    titles: { success: 'Payment Successful', failure: 'Payment Failed' },
  });
}
