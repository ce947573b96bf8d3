import { fernlight } from '../namespace.ts';

const plainNumber = /^[+-]?(\d+\.?\d*|\.\d+)$/;

/** True when the text is a number once the customer's grouping is off. "1e3" is no amount. */
export function isNumber(value: unknown): boolean {
  const text = fernlight.util.unFormatNumber(value, fernlight.user.thousandseperator);
  return plainNumber.test(String(text).trim());
}
