import type { BidRequest, BidService } from '../../../bank/shares.ts';
import { type OrderStep, order } from '../../../kit/order/order.ts';
import { reportStep } from '../../../shell/analytics.ts';
import { getEncryptedPinValue } from '../../../shell/credentials/protection.ts';

interface Rules<Draft> extends Pick<OrderStep<Draft>, 'refused' | 'keep' | 'result'> {
  request(draft: Draft): Omit<BidRequest, 'customerId'>;
  /** The message after a success, wherever the customer is by then. */
  done: string;
  /** What is reported once the order is done, or has failed. */
  event(isDone: boolean): string;
  /** Runs if the bank hasn't accepted the order, after telling the customer why. */
  afterFailure?: () => void;
}

/** An order about a bid. Confirmed with the MPIN, it blocks money in an account or releases it. */
export function bidOrder<Draft>(
  service: BidService,
  { request, done, event, afterFailure, ...rules }: Rules<Draft>,
): OrderStep<Draft> {
  const says: BidService['says'] = (reply) => {
    const said = service.says!(reply);
    if (said.verdict) reportStep(event(said.verdict === 'success'));
    return said;
  };
  return order(
    { ...service, says },
    {
      ...rules,
      request: (bid: Draft) => (mpin) => {
        const { custId: customerId } = Qzr.custDetails;
        const PinNo = getEncryptedPinValue(mpin, customerId);
        return {
          twoFactorAuthReq: { PinNo, asbaWebService: { request: { customerId, ...request(bid) } } },
        };
      },
      afterFailure() {
        reportStep(event(false));
        afterFailure?.();
      },
      titles: { success: done },
      seenIn: ['your applications', 'ASBAPaymentStatus'],
      kind: 'money',
      paysNobody: true,
    },
  );
}
