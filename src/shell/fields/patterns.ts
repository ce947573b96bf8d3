import { fernlight, publish, publishGlobals } from '../../runtime/namespace.ts';
import { writeError } from '../../runtime/validation/marks.ts';

const inAddress = "A-Za-z0-9 .,#&'()/-";

const patterns = {
  number: /^\d+$/,
  /** Without grouping. */
  amount: /^\d+(\.\d*)?$/,
  /** Free text that every system of the bank takes. */
  alphaNumeric: /^[A-Za-z0-9 .,&'()/-]+$/,
  alphaNumericNoSpace: /^[A-Za-z0-9]+$/,
  alphabeticWithSpace: /^[A-Za-z ]+$/,
  nameWithSpace: /^[A-Za-z .'-]+$/,
  /** A line of an address. */
  address: new RegExp(`^[${inAddress}]+$`),
  /** What an address line may not contain, for removing it. */
  specialCharAddr: new RegExp(`[^${inAddress}]`, 'g'),
  /** An Indian mobile number. One that begins with 0 has lost its last digit. */
  phone: /^[1-9]\d{9}$/,
  email: /^[^\s@]+@[^\s@]+\.[^\s@.]{2,}$/,
  mpin: /^\d{4,8}$/,
  otp: /^\d{6,8}$/,
  raspasscode: /^\d{6,8}$/,
  /** One group of digits repeated, such as 1111 and 1212. */
  tpinrepeat: /^(\d+?)\1+$/,
  IBPassWord: /^\S{6,28}$/,
  virtualID: /^[A-Za-z0-9.-]+$/,
  benfVirtualID: /^[A-Za-z0-9._-]+@[A-Za-z0-9.]+$/,
  scannedVirtualID: /^[A-Za-z0-9._-]+@[A-Za-z0-9.]+$/,
  pincode: /^[1-9]\d{5}$/,
  panCard: /^[A-Za-z]{5}\d{4}[A-Za-z]$/,
  ifsc: /^[A-Za-z]{4}0[A-Za-z0-9]{6}$/,
  alphaNumericCPPS: /^[A-Za-z0-9]+$/,
};

function regex(pattern: RegExp | string, value: unknown): boolean {
  return new RegExp(pattern).test(String(value));
}

function showErrorBox(errorId: string, mode: string, message = ''): void {
  if (mode === 'SHOW') writeError(errorId, message || 'Please Enter the Correct Value');
  else if (mode === 'HIDE') writeError(errorId);
}

declare global {
  var QzrPattern: typeof patterns;
}

publishGlobals({ QzrPattern: patterns });
publish(fernlight.app, { regex, showErrorBox });
