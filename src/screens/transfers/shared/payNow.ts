import type { Flow } from '../../../kit/authorise/authorise.ts';
import type { Route } from './description.ts';
import type { Transfer } from './record.ts';

export type Network = 'IMPS' | 'NEFT' | 'RTGS';

/** What carries out a payment, by the way that the money takes. */
export const carriers: Record<Network | 'withinBank', string> = {
  withinBank: 'ThreeFactorAuth_ValidateTransaction',
  IMPS: 'ThreeFactorAuth_ValidateTransferIMPS',
  NEFT: 'ThreeFactorAuth_ValidateTransferNEFT_RTGS',
  RTGS: 'ThreeFactorAuth_ValidateTransferNEFT_RTGS',
};

/** A transfer that the bank makes at once. */
export function payNow<Kind extends Transfer>(
  flow: Flow,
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
