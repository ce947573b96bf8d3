import type { Outcome } from '../../../kit/authorise/outcome.ts';
import type { Refused } from '../../../kit/order/order.ts';

/** A refusal without a reason ends nothing: the customer may enter MPIN and OTP again. */
export const refusedTo =
  (end: Refused) =>
  ({ reason }: Outcome): Refused =>
    reason ? end : 'open';
