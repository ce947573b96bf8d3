import { bringAlong } from '../../../kit/accounts/chooser.ts';
import type { Flow } from '../../../kit/authorise/authorise.ts';
import { type Outcome, readOutcome } from '../../../kit/authorise/outcome.ts';
import { fernlight } from '../../../runtime/namespace.ts';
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

/** The bank's word for a transfer that it hasn't made. */
const rejected = 'transfer failed';

/** The money has arrived only when the network says so in a word of its own; before, it is under way. */
function readImps(answer: { status?: string; impsStatus?: string; error?: string }): Outcome | undefined {
  const outcome = readOutcome(answer);
  // Whatever else the bank says of it: nobody must wait for money that has never left.
  if (answer.error === rejected && answer.status !== 'success') return { ...outcome, look: 'failure' };
  const hasArrived = answer.impsStatus?.toLowerCase() === 'success';
  return outcome?.look === 'success' && !hasArrived ? { ...outcome, look: 'pending' } : outcome;
}

function showHistory({ fromAccNo }: Transfer): void {
  bringAlong(fromAccNo);
  fernlight.util.launchScreen('TransferHistory', 10);
}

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
    ...(flow.service === carriers.IMPS && { read: readImps }),
    kind: 'money',
    seenIn: ['your transfer history', showHistory],
    isFinal: (reason) => reason === rejected,
  };
}
