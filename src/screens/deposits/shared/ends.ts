import type { Outcome } from '../../../kit/authorise/outcome.ts';
import type { Refused } from '../../../kit/order/order.ts';
import { leaveTo } from '../../../kit/views/wayOut.ts';
import { fernlight } from '../../../runtime/namespace.ts';

/** Back to the deposits' menu or to the dashboard, wherever the service was opened; from elsewhere to `screen`. */
export function leaveDeposit(screen?: string): void {
  const isFromMenu = fernlight.plugin.retrieve('DEPOSITBACK') === 'DepositMenu';
  leaveTo({ keys: [isFromMenu ? 'DEPOSITBACK' : 'DEPOSITCLICK'], screen });
}

/** A refusal without a word ends nothing: the customer may enter MPIN and OTP anew. */
export const refusedTo =
  (end: Refused) =>
  ({ reason }: Outcome): Refused =>
    reason ? end : 'open';
