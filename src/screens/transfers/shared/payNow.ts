import type { FlowName } from '../../../kit/authorise/flows.ts';
import type { Route } from './description.ts';
import type { Transfer } from './record.ts';

/** A transfer that the bank makes at once. */
export function payNow<Kind extends Transfer>(
  flow: FlowName,
  authRequest: Route<Kind>['authRequest'],
): Route<Kind> {
  return {
    flow,
    name: 'Pay Now',
    titles: { success: 'Payment Successful', pending: 'Payment Initiated', failure: 'Payment Failed' },
    authRequest,
    seenIn: ['your transfer history', 'TransferHistory'],
    isFinal: (reason) => reason === 'transfer failed',
    movesMoney: true,
  };
}
