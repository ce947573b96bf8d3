import type { Outcome } from '../../../kit/authorise/outcome.ts';
import type { SeenIn } from '../../../kit/authorise/unseen.ts';
import type { Sending } from '../../../kit/order/order.ts';
import { fernlight } from '../../../runtime/namespace.ts';
import { reportStep } from '../../../shell/analytics.ts';
import type { FailureRules } from '../../../shell/callBank.ts';
import type { BidReply, BidRequest } from './records.ts';
import { hasFailedBehind, outcomeOf } from './service.ts';

/** What can be ordered with a bid, by the bank's services for it. */
type BidService = 'eASBABidTwoFactorAuth' | 'eASBABidUpdateTwoFactorAuth' | 'eASBABidDeleteTwoFactorAuth';

interface Rules<Order> {
  request(order: Order): Omit<BidRequest, 'customerId'>;
  /** Reported when it was done, and when it was not. */
  events: { done: string; refused: string };
  failure: FailureRules;
  /** Runs when the bank hasn't taken the order, and the customer has read why. */
  afterFailure?: () => void;
}

const seenInApplications: SeenIn = ['your applications', 'ASBAPaymentStatus'];

/** An order about a bid: confirmed with the MPIN, it blocks money in an account or sets it free. */
export function bidOrder<Order>(
  service: BidService,
  { request, events, failure, afterFailure }: Rules<Order>,
): Sending<Order> {
  return {
    mpin: true,
    service,
    request: (order) => (mpin: string) => {
      const { custId: customerId } = Qzr.custDetails;
      const PinNo = fernlight.app.common.getEncryptedPinValue(mpin, customerId);
      return {
        twoFactorAuthReq: { PinNo, asbaWebService: { request: { customerId, ...request(order) } } },
      };
    },
    read(reply: BidReply) {
      const outcome = readBidReply(reply, service === 'eASBABidTwoFactorAuth');
      if (outcome) reportStep(outcome.look === 'success' ? events.done : events.refused);
      return outcome;
    },
    failure,
    afterFailure() {
      reportStep(events.refused);
      afterFailure?.();
    },
    seenIn: seenInApplications,
    kind: 'money',
  };
}

/**
 * The exchange may refuse what the bank has taken, so a good MPIN alone is no new bid: that has a number. Of a change or
 * a withdrawal the bank may say no more than that the MPIN was right. An answer that says nothing is as good as none.
 */
export function readBidReply({ twoFactorAuthRes }: BidReply, isNew = true): Outcome | undefined {
  const { error, asbaWebService } = twoFactorAuthRes ?? {};
  if (error) return { look: 'failure', reason: error };
  const response = asbaWebService?.response;
  // The exchange may have the bid already: a second one would block the money twice.
  if (hasFailedBehind(response)) return undefined;
  const { txnStatusFlg, errMsg, appRefNum } = response ?? {};
  if (txnStatusFlg !== undefined || (errMsg && !appRefNum)) return outcomeOf(response);
  return appRefNum || (!isNew && twoFactorAuthRes) ? { look: 'success' } : undefined;
}
