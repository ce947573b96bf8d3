import { toBase64 } from '../../runtime/base64.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { isNull } from '../../runtime/values.ts';

/** Where an OTP went, without giving the address away: "mobile number : 98xxxxxx10." The bank may not say it. */
export function otpDestination(otpMode: string, mobile: string, email: string): string {
  if (otpMode !== 'OTP-EMAIL') {
    // The number may begin with the country code, or not.
    const number = mobile.slice(-10);
    return number ? `mobile number : ${number.slice(0, 2)}xxxxxx${number.slice(-2)}.` : 'mobile number.';
  }
  const [name, domain] = email.split('@');
  if (!domain) return 'email id.';
  const hidden = 'x'.repeat(Math.max(name.length - 4, 0));
  const shown = name.length < 4 ? `${name.slice(0, 1)}xx` : name.slice(0, 2) + hidden + name.slice(-2);
  return `email id : ${shown}@${domain}.`;
}

export function convertFirstLetterToCapital(text: string): string {
  return isNull(text) || text.length < 2 ? '' : text[0].toUpperCase() + text.slice(1).toLowerCase();
}

/** For lists in plain order: digits come first, then capitals, then small letters. */
export function compareTexts(one: string, other: string): number {
  if (one === other) return 0;
  return one > other ? 1 : -1;
}

export function convertStringToBase64(text: string): string {
  return toBase64(new TextEncoder().encode(text));
}

publish(fernlight.app, { convertStringToBase64, getOTPMessage: otpDestination });
