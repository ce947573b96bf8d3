import type { FlowName } from '../../../kit/authorise/flows';
import type { Route } from './description';
import { paymentRequest, type Transfer } from './record';

/** A transfer that the bank makes at once. Its request may need more than every transfer sends. */
export function payNow<Kind extends Transfer>(
  flow: FlowName,
  further: (transfer: Kind) => object = () => ({}),
): Route<Kind> {
  return {
    flow,
    name: 'Pay Now',
    titles: { success: 'Payment Successful', pending: 'Payment Initiated', failure: 'Payment Failed' },
    authRequest: (transfer) => ({ ...paymentRequest(transfer), ...further(transfer) }),
    isFinal: (reason) => reason === 'transfer failed',
    movesMoney: true,
  };
}
