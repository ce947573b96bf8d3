import { fernlight } from '../namespace.ts';
import { withoutGroups } from './digits.ts';

/** Swaps the separators of the customer's phone with those of the bank, in either direction. */
export const exchanged = (text: string): string =>
  fernlight.user.decimalseperator === '.'
    ? text
    : text.replace(/[.,]/g, (sign) => (sign === '.' ? ',' : '.'));

/**
 * An amount that the customer has typed, as the bank reads it: "1234.50", whatever separators their phone uses.
 * "10,50" may be 10.50 or a slip of 10,500: it keeps its comma, with which no rule takes it for an amount. But in many
 * regions, the keypad of an iPhone has a comma and no point.
 */
export function readTypedAmount(text: string): string {
  const amount = withoutGroups(exchanged(text));
  const isIPhone = fernlight.data.devicetype === 'IOS';
  return (isIPhone ? amount.replace(/^(\d*),(?=\d\d?$)/, '$1.') : amount)
    .replace(/^0+(?=\d)/, '')
    .replace(/^\.(?=\d)/, '0.');
}
