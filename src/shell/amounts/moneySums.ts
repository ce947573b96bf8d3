import { withoutGroups } from '../../runtime/formats/digits.ts';

/*
 * Amounts are added and compared in whole hundredths. Binary fractions lose a paisa now and then.
 */

/** "1,000.5" and 1000.5 are 100050. NaN if the value isn't an amount. */
export function hundredths(amount: unknown): number {
  const text = withoutGroups(String(amount ?? ''));
  const [, sign, whole, fraction = ''] = /^\s*(-?)(\d*)\.?(\d*)\s*$/.exec(text) ?? [];
  if (!whole && !fraction) return Number.NaN;
  const value = Number(whole) * 100 + Number(fraction.padEnd(2, '0').slice(0, 2));
  return sign ? -value : value;
}

/** 100050 as a plain amount, "1000.50". */
export function plainAmount(value: number): string {
  const digits = String(Math.abs(value)).padStart(3, '0');
  return `${value < 0 ? '-' : ''}${digits.slice(0, -2)}.${digits.slice(-2)}`;
}

/** What a customer owes. Some of the bank's systems write it as a negative balance. */
export const owedSum = (balance: unknown): string => String(balance ?? '').replace('-', '');

/**
 * A sum that the bank has calculated, as the customer reads and confirms it. The bank's calculators return more
 * decimals than there are paise, and the amount sent must be the one that the customer has read.
 */
export const inPaise = (sum: unknown): string => String(sum ?? '').replace(/(\.\d\d)\d+$/, '$1');

/** Whether a partner's text is an amount. "1e3" would be a thousand rupees for one reader, and thirteen for another. */
export const isPlainAmount = (amount: unknown): boolean => /^\d[\d,]*(\.\d\d?)?$/.test(String(amount ?? ''));
