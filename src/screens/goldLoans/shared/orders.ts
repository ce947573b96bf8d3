import type { Authorisation } from '../../../kit/authorise/authorise.ts';
import { endOfRefusal } from '../../../kit/order/refusal.ts';
import { type Row, withUnit } from '../../../kit/rows/rows.ts';
import { momentText, writtenDay } from '../../../runtime/formats/days.ts';
import { unsigned } from '../../../shell/amounts/amountTexts.ts';
import type { Collateral } from './screens.ts';

/** What all orders of the gold loan desk have in common once they are confirmed. */
export const confirmed = {
  events: {
    submitted: ['online_gold_loan_auth', 'online_gold_loan_auth'],
  } satisfies Authorisation['events'],
  refused: endOfRefusal,
};

export const grams = (weight: string): string => withUnit(unsigned(weight), 'g');

/** Identifies the gold and its owner. */
export const numbersOf = ({ collateralId }: Collateral): Row[] => [
  ['Gold', collateralId],
  ['Customer ID', Qzr.custDetails.userId],
];

/** The first and last day of a pledge or a loan. The bank may write them as moments in another time zone. */
export const daysOf = (start: string, end?: string): Row[] => [
  ['Start date', pledgeDay(start)],
  ['End date', pledgeDay(end)],
];

const pledgeDay = (moment?: string): string => writtenDay(momentText(moment).replace(/^.* on /, ''));
