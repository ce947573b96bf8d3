import { asText } from '../values.ts';
import { bankNow, bankTime, zoneMark } from './bankNow.ts';
import { parseDate, writeDate } from './dates.ts';

/* Days and moments. The bank's systems write them in many forms; the customer reads one. */

const dayPatterns = ['yyyy-M-d', 'd-MMM-yyyy', 'd MMM yyyy', 'd/M/yyyy', 'd-M-yyyy', 'd.M.yyyy', 'yyyyMMdd'];

/** The bank's own time for a moment that comes with its zone: "2026-09-05T17:00:09.000Z". */
function readZoned(text: string): Date | undefined {
  const moment = /T\d\d:\d\d.*(Z|[+-]\d\d:?\d\d)$/i.test(text) ? new Date(text) : undefined;
  return moment && !Number.isNaN(moment.getTime()) ? bankTime(moment) : undefined;
}

/** The day in any form in which the bank's systems write one, with or without a time; null for anything else. */
export function readDay(value: Date | string | number): Date | null {
  if (value instanceof Date) return value;
  // Some write 20260905 without quotes.
  const text = String(value).trim();
  const zoned = readZoned(text);
  if (zoned) return new Date(zoned.toDateString());
  const [day] = text.split(/[T ,]+(?=\d\d?:)/);
  for (const pattern of dayPatterns) {
    const date = parseDate(day, pattern) ?? parseDate(text, pattern);
    if (date) return date;
  }
  return null;
}

/** A day as the customer reads it, even if the bank writes only its digits. */
export function writtenDay(text = ''): string {
  const date = readDay(text);
  return date ? writeDate(date, 'd MMM yyyy') : asText(text);
}

/** The same, kept on one line within a text. */
export const wholeDay = (text: string): string => writtenDay(text).replaceAll(' ', '\u00a0');

/** A moment to the second, in milliseconds; NaN for anything else. An iPhone's own `Date` doesn't read these forms. */
export function readMoment(text = ''): number {
  const zoned = readZoned(text.trim());
  if (zoned) return zoned.getTime();
  const [, hours = 0, minutes = 0, seconds = 0, half] =
    /(\d\d?):(\d\d?)(?::(\d\d?))?(?:[.\d]*\s*([ap])m)?/i.exec(text) ?? [];
  const inHalf = half ? (Number(hours) % 12) + (half.toLowerCase() === 'p' ? 12 : 0) : Number(hours);
  return readDay(text)?.setHours(inHalf, Number(minutes), Number(seconds)) ?? Number.NaN;
}

const oneDay = 24 * 60 * 60 * 1000;

/** For lists of past events: "Today", "Yesterday", "5 Sep", with the year if it isn't the current one. */
export function dayText(text: string, now = bankNow()): string {
  const day = readDay(text);
  if (!day) return text;
  const midnight = (date: Date) => Date.UTC(date.getFullYear(), date.getMonth(), date.getDate());
  const ago = (midnight(now) - midnight(day)) / oneDay;
  if (ago === 0) return 'Today';
  if (ago === 1) return 'Yesterday';
  return writeDate(day, day.getFullYear() === now.getFullYear() ? 'd MMM' : 'd MMM yyyy');
}

/**
 * A text that is only a date of this or the last century, with or without a time: "05-SEP-2026", "5/9/2026, 3:05:09
 * pm".
 */
const aMoment =
  /^(\d\d?([-/ ])([a-z]{3}|\d\d?)\2(?:19|20)\d\d|(?:19|20)\d\d-\d\d-\d\d)(?:[T ,-]+(\d\d?:\d\d(?::\d\d)?[.\d]*(?:\s*[ap]m)?)(Z|[+-]\d\d:?\d\d)?)?$/i;

/**
 * Everywhere else: "5 Sep 2026", or "3:05pm on 5 Sep 2026". Any other text stays as it is, and a missing value is an
 * empty text.
 */
export function momentText(value: unknown): string {
  const text = asText(value);
  const [, day, , , time, zone] = aMoment.exec(text.trim()) ?? [];
  if (!day) return text;
  const moment = new Date(readMoment(zone ? text : `${day} ${time ?? ''}`));
  if (Number.isNaN(moment.getTime())) return text;
  const shown = writeDate(moment, 'd MMM yyyy');
  // Some systems write a mere day, such as a birth date, with the time at which it begins.
  const hasTime = time && !/^(00?:00:00[.0]*|12:00:00 am)$/i.test(time);
  return hasTime ? `${writeDate(moment, 'h:mma').toLowerCase()}${zoneMark()} on ${shown}` : shown;
}
