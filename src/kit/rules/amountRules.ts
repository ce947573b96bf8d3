import { hundredths } from '../../shell/amounts/moneySums.ts';

/*
 * Rules for amounts. Limits may come as numbers or as the bank's texts. If the bank hasn't set one, every amount
 * passes.
 */

type AmountValue = string | number;

export const isAmount = (amount: string): boolean => QzrPattern.amount.test(amount);
export const isPositive = (amount: string): boolean => hundredths(amount) > 0;
export const isPositiveAmount = (amount: string): boolean => isAmount(amount) && isPositive(amount);
/** A fraction of zeros counts as none. */
export const hasNoFraction = (amount: string): boolean => !/\.\d*[1-9]/.test(amount);

export function isAtLeast(least: AmountValue): (amount: string) => boolean {
  const limit = hundredths(least);
  return (amount) => Number.isNaN(limit) || hundredths(amount) >= limit;
}

export function isAtMost(most: AmountValue): (amount: string) => boolean {
  const limit = hundredths(most);
  return (amount) => Number.isNaN(limit) || hundredths(amount) <= limit;
}

export function isMultipleOf(step: AmountValue): (amount: string) => boolean {
  const unit = hundredths(step);
  return (amount) => !unit || hundredths(amount) % unit === 0;
}
