/** The dial code of India, whose mobile numbers the bank and the networks know without it. */
const india = '+91';

/** Countries whose numbers all have ten digits: a longer one begins with their dial code, also without a plus. */
const ofTenDigits = [india, '+1'];
/** Countries whose own numbers can begin with a 0. */
const withZero = ['+225', '+229', '+39'];

/**
 * A mobile number without what may stand in front of it: the dial code of its country, or the 0 for calls within the
 * country. Any other number stays whole, so that nobody's money goes to a stranger with the same last digits.
 */
export function mobileNumber(text: string, dialCode = india): string {
  // Address books write "(+65)", or an invisible mark in front.
  const digits = text.replace(/^[^\d+]+/, '').replace(/(?!^\+)\D/g, '');
  const code = dialCode.slice(1);
  const local = digits.replace(new RegExp(`^(\\+|00)${code}`), '');
  if (ofTenDigits.includes(dialCode)) return local.replace(new RegExp(`^(0|${code})(?=[1-9]\\d{9}$)`), '');
  // It may still grow: abroad, numbers differ in length.
  return withZero.includes(dialCode) ? local : local.replace(/^0(?=[1-9]\d{8})/, '');
}

export function isMobileNumber(number: string, dialCode = india): boolean {
  return (dialCode === india ? QzrPattern.phone : /^\d{4,14}$/).test(number);
}
