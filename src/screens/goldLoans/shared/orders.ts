import type { Authorisation } from '../../../kit/authorise/authorise.ts';
import { endOfRefusal } from '../../../kit/order/refusal.ts';
import { type Row, withUnit } from '../../../kit/rows/rows.ts';
import { formatNumber } from '../../../shell/amountTexts.ts';
import type { Collateral } from './records.ts';

/** What all orders of the gold loan desk have in common once they are confirmed. */
export const confirmed = {
  events: {
    submitted: ['online_gold_loan_auth', 'online_gold_loan_auth'],
  } satisfies Authorisation['events'],
  refused: endOfRefusal,
};

export const grams = (weight: string): string => withUnit(formatNumber(weight), 'g');

/** Identifies the gold and its owner. */
export const numbersOf = ({ collateralId }: Collateral): Row[] => [
  ['Gold', collateralId],
  ['Customer ID', Qzr.custDetails.userId],
];
