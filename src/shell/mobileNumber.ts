/** How the people of a country write their mobile numbers. */
export interface Numbering {
  /** Such as "+91". */
  dialCode: string;
  /** What they dial before a number within the country, such as "0"; nothing where it belongs to the number. */
  prefix: string | null;
  /** So many digits have their shortest numbers. */
  fewest: number;
  /** So many have most of their numbers. */
  usual: number;
}

/** The bank and the networks know the numbers of India without their country. */
const india: Numbering = { dialCode: '+91', prefix: '0', fewest: 10, usual: 10 };

/**
 * A mobile number without what may stand in front of it: the dial code of its country, or the prefix for calls within the
 * country. Any other number stays whole, so that nobody's money goes to a stranger with the same last digits. One that is
 * being `corrected` may look like something else for a moment.
 */
export function mobileNumber(
  text: string,
  { dialCode, prefix, fewest, usual }: Numbering = india,
  corrected = false,
): string {
  const code = dialCode.slice(1);
  const digits = text
    // Address books write "(+65)", or an invisible mark in front.
    .replace(/^[^\d+]+/, '')
    .replace(/(?!^\+)\D/g, '')
    .replace(new RegExp(`^\\+${code}`), '');
  if (corrected) return digits;
  // Some numbers begin with the digits of their own dial code: then only their length tells whether it is there.
  const local = digits.replace(new RegExp(`^(00${code}|${code}(?=0?\\d{${usual}}$))`), '');
  // It may still grow: in some countries numbers differ in length.
  return prefix ? local.replace(new RegExp(`^${prefix}(?=[1-9]\\d{${fewest - 1}})`), '') : local;
}

export function isMobileNumber(number: string, dialCode = india.dialCode): boolean {
  return (dialCode === india.dialCode ? QzrPattern.phone : /^\d{4,14}$/).test(number);
}
