import type { BidRequest, BidService } from '../../../bank/shares.ts';
import type { SeenIn } from '../../../kit/authorise/unseen.ts';
import { order, type Sending } from '../../../kit/order/order.ts';
import { reportStep } from '../../../shell/analytics.ts';
import { getEncryptedPinValue } from '../../../shell/credentials/protection.ts';

interface Rules<Order> {
  request(order: Order): Omit<BidRequest, 'customerId'>;
  /** The message after a success, wherever the customer is by then. */
  done: string;
  /** Reported after a success, and after a failure. */
  events: { done: string; refused: string };
  /** Runs if the bank hasn't accepted the order, after telling the customer why. */
  afterFailure?: () => void;
}

const seenInApplications: SeenIn = ['your applications', 'ASBAPaymentStatus'];

/** An order about a bid. Confirmed with the MPIN, it blocks money in an account or releases it. */
export function bidOrder<Order>(
  service: BidService,
  { request, done, events, afterFailure }: Rules<Order>,
): Sending<Order> {
  const says: BidService['says'] = (reply) => {
    const said = service.says!(reply);
    if (said.verdict) reportStep(said.verdict === 'success' ? events.done : events.refused);
    return said;
  };
  return order(
    { ...service, says },
    {
      request: (bid: Order) => (mpin) => {
        const { custId: customerId } = Qzr.custDetails;
        const PinNo = getEncryptedPinValue(mpin, customerId);
        return {
          twoFactorAuthReq: { PinNo, asbaWebService: { request: { customerId, ...request(bid) } } },
        };
      },
      afterFailure() {
        reportStep(events.refused);
        afterFailure?.();
      },
      titles: { success: done },
      seenIn: seenInApplications,
      kind: 'money',
    },
  );
}
