import { fernlight, publish } from '../runtime/namespace.ts';
import { isNull } from '../runtime/values.ts';

/** An amount as the customer reads it: grouped, with two decimals and without a sign. */
export function formatNumber(amount: unknown): string | undefined {
  if (isNull(amount)) return undefined;
  const { decimalseperator, thousandseperator, numbermask } = fernlight.user;
  const digits = String(amount).replace(/[^\d.]/g, '');
  return fernlight.util.formatNumber(digits, decimalseperator, thousandseperator, 2, numbermask);
}

/** An amount of money in a text or a row, "₹ 1,000.00"; empty when there is none. */
export function rupees(amount: unknown): string {
  const text = formatNumber(amount);
  // The space keeps the amount on one line.
  return text === undefined ? '' : `₹\u00a0${text}`;
}

/** A balance as the customer reads it. What he owes the bank keeps its sign. */
export function formatBalance(amount: unknown): string {
  const { decimalseperator, thousandseperator, numbermask } = fernlight.user;
  return fernlight.util.formatNumber(amount, decimalseperator, thousandseperator, 2, numbermask);
}

/** Found once for each currency: looking one up takes the browser as long as painting a card. */
const symbols = new Map<string, string>();

/** What stands before an amount: "₹" for INR. */
export function currencySymbol(currency: string): string {
  if (!/^[A-Z]{3}$/.test(currency)) return currency;
  const known = symbols.get(currency);
  if (known) return known;
  const format = new Intl.NumberFormat('en-IN', { style: 'currency', currency });
  const symbol = format.formatToParts(0).find(({ type }) => type === 'currency')?.value ?? currency;
  symbols.set(currency, symbol);
  return symbol;
}

/** An amount as the bank reads it. */
export function unFormatNumber(text: unknown): string {
  return isNull(text) ? '' : String(text).replaceAll(',', '');
}

/** The payment switch writes amounts as twelve digits, the last two of them hundredths. */
export function convertoAmt(digits: string): number {
  return Number(`${digits.slice(0, 10)}.${digits.slice(10)}`);
}

const app = { formatNumber, unFormatNumber, convertoAmt };
publish(fernlight.app, app);
type Published = typeof app;
declare module '../runtime/namespace.ts' {
  interface App extends Published {}
}
