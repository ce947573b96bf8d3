import type { Sending } from '../../../kit/order/order.ts';
import { endOfRefusal } from '../../../kit/order/refusal.ts';
import type { Row } from '../../../kit/rows/rows.ts';
import type { Collateral } from './records.ts';

/** What all orders of the gold loan desk have in common once they are confirmed. */
export const confirmed = {
  events: { submitted: ['online_gold_loan_auth', 'online_gold_loan_auth'] },
  refused: endOfRefusal,
} satisfies Partial<Sending<object>>;

/** Whose gold it is, and which. */
export const numbersOf = ({ collateralId }: Collateral): Row[] => [
  ['Customer id', Qzr.custDetails.userId],
  ['Gold', collateralId],
];
