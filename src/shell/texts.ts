import { toBase64 } from '../runtime/base64.ts';
import { fernlight, publish } from '../runtime/namespace.ts';

/** Where an OTP went, without giving the address away: "mobile number : 98xxxxxx10." */
function getOTPMessage(otpMode: string, mobile: string, email: string): string {
  if (otpMode !== 'OTP-EMAIL') {
    return `mobile number : ${mobile.slice(2, 4)}${mobile.slice(4, 12).replace(/\d(?=\d{2})/g, 'x')}.`;
  }
  const [name, domain] = email.split('@');
  const hidden = 'x'.repeat(Math.max(name.length - 4, 0));
  const shown = name.length < 4 ? `${name.slice(0, 1)}xx` : name.slice(0, 2) + hidden + name.slice(-2);
  return `email id : ${shown}@${domain}.`;
}

/** The same for the number that a customer without a login has typed. */
function getOTPMessagePreFastag(mobile: string): string {
  return `mobile number : ${mobile.slice(0, 2)}xxxxxx${mobile.slice(8, 10)}.`;
}

/** "RM" for Ravi Menon. The bank may know somebody without a name. */
export function initialsOf(name?: string | null): string {
  const words = (name ?? '').split(' ').filter(Boolean);
  return [words[0], words.slice(1).at(-1)]
    .map((word) => word?.[0] ?? '')
    .join('')
    .toUpperCase();
}

const months = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec'];

/** "3/7/24" is "7 Mar 24". */
export function getFormattedDate(text: string): string {
  const [month, day, year] = text.split('/');
  return `${day} ${months[Number(month) - 1]} ${year}`;
}

export function convertStringToBase64(text: string): string {
  return toBase64(new TextEncoder().encode(text));
}

const app = { convertStringToBase64, getOTPMessage, getOTPMessagePreFastag };
publish(fernlight.app, app);
type Published = typeof app;
declare module '../runtime/namespace.ts' {
  interface App extends Published {}
}
