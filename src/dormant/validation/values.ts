/*
 * Small tests of single values, published for containers on fernlight.val and partly used by the
 * field checks. The two number tests build on the runtime's isNumber and differ only in whether
 * the text has a decimal point.
 */
import { parseDate } from '../../runtime/formats/dates.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { isNumber } from '../../runtime/validation/values.ts';

export function isInt(value: unknown): boolean {
  // The written form decides: the text "5" passes, but "5.0" does not.
  return isNumber(value) && !String(value).includes('.');
}

function isFloat(value: unknown): boolean {
  return isNumber(value) && String(value).includes('.');
}

function isString(value: unknown): value is string {
  return typeof value === 'string';
}

/** True when the text is a day of the calendar, written exactly as the pattern says. */
export function isDate(value: string, pattern: string): boolean {
  return parseDate(value, pattern) !== null;
}

const val = { isNumber, isInt, isFloat, isString, isDate };
publish(fernlight.val, val);
// The same date test is reachable under util as well as val.
publish(fernlight.util, { isDate });
declare module '../../runtime/namespace.ts' {
  interface Validation extends Published<typeof val> {}
  interface Util {
    isDate(value: string, pattern: string): boolean;
  }
}
