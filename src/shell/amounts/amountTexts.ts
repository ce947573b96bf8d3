import { currencySymbol } from '../../runtime/formats/currency.ts';
import { figures } from '../../runtime/formats/numbers.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { asText, isNull } from '../../runtime/values.ts';
import { hundredths } from './moneySums.ts';

/** Money in a text or a row, "₹ 1,000.00". Empty if there is no amount. What the customer owes keeps its sign. */
export function money(amount: unknown, currency?: string): string {
  const text = figures(amount);
  // The space keeps the amount on one line.
  return text && `${currencySymbol(currency)}\u00a0${text}`;
}

export const rupees = (amount: unknown): string => money(amount);

/** The same figures without a sign, for a field. Undefined if there is no amount. */
export function unsigned(amount: unknown): string | undefined {
  return figures(asText(amount).replace('-', '')) || undefined;
}

/** Like `unsigned`, for what the customer owes and is about to pay. Customers who have paid ahead owe nothing. */
export const owedNumber = (amount: unknown): string | undefined =>
  unsigned(hundredths(amount) < 0 ? 0 : amount);

/**
 * An amount for a request. The bank has its own separators, and doesn't read the comma of "150,50" as a decimal
 * point.
 */
export function sentAmount(amount: unknown): string | undefined {
  if (isNull(amount)) return undefined;
  const digits = String(amount).replace(/[^\d.]/g, '');
  return fernlight.util.formatNumber(digits, '.', ',', 2, fernlight.user.numbermask);
}

export function withoutCommas(text: unknown): string {
  return isNull(text) ? '' : String(text).replaceAll(',', '');
}

/** The payment switch writes amounts as twelve digits, the last two of them hundredths. */
export function convertoAmt(digits: string): number {
  return Number(`${digits.slice(0, 10)}.${digits.slice(10)}`);
}

publish(fernlight.app, { formatNumber: unsigned, unFormatNumber: withoutCommas, convertoAmt });
