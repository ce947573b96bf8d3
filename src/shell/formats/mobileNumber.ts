/** How the people of a country write their mobile numbers. */
export interface Numbering {
  /** Such as "+91". */
  dialCode: string;
  /** What people dial before a number within the country, such as "0". Null if it belongs to the number. */
  prefix: string | null;
  /** The digits of the shortest numbers. */
  fewest: number;
  /** The digits of most numbers. */
  usual: number;
}

/** The bank and the networks use Indian numbers without the country code. */
const india: Numbering = { dialCode: '+91', prefix: '0', fewest: 10, usual: 10 };

/**
 * A mobile number without its prefix: the dial code of its country, or what people dial within the country. Any other
 * number stays whole, so that no money goes to a stranger with the same last digits. A number that is being
 * `corrected` may look like something else for a moment.
 */
export function mobileNumber(
  text: string,
  { dialCode, prefix, fewest, usual }: Numbering = india,
  corrected = false,
): string {
  const code = dialCode.slice(1);
  const digits = text
    // Address books write "(+65)", or an invisible mark before the number.
    .replace(/^[^\d+]+/, '')
    .replace(/(?!^\+)\D/g, '')
    .replace(new RegExp(`^\\+${code}`), '');
  if (corrected) return digits;
  // Some numbers begin with the digits of their own dial code. Then only their length tells whether it is there.
  const local = digits.replace(new RegExp(`^(00${code}|${code}(?=0?\\d{${usual}}$))`), '');
  // It may still grow: in some countries numbers differ in length.
  return prefix ? local.replace(new RegExp(`^${prefix}(?=[1-9]\\d{${fewest - 1}})`), '') : local;
}

export function isMobileNumber(number: string, dialCode = india.dialCode): boolean {
  return (dialCode === india.dialCode ? QzrPattern.phone : /^\d{4,14}$/).test(number);
}
