import type { Sending } from '../../../kit/order/order';
import type { Row } from '../../../kit/rows/rows';
import type { Collateral } from './records';

/** What all orders of the gold loan desk have in common once they are confirmed. */
export const confirmed = {
  events: { submitted: ['online_gold_loan_auth', 'online_gold_loan_auth'] },
  // A refusal without a reason has nothing to show on a result.
  refused: ({ reason }) => (reason ? 'result' : 'leave'),
} satisfies Partial<Sending<object>>;

/** Whose gold it is, and which. */
export const numbersOf = ({ collateralId }: Collateral): Row[] => [
  ['Customer id', Qzr.custDetails.userId],
  ['Gold', collateralId],
];
