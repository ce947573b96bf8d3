import { fernlight, publish } from '../namespace.ts';
import { isNull } from '../values.ts';
import { parseDate, writeDate } from './dates.ts';
import { readDay } from './days.ts';

/** Stands for a count of milliseconds since 1970. */
const epochPattern = 'sssssssssssss';

/**
 * Rewrites a date from one pattern to another. A date that doesn't fit the first pattern stays as it is, so that the
 * customer or the bank can see what is wrong.
 */
function formatDate(value: unknown, from: string, to: typeof epochPattern): number | string;
function formatDate(value: unknown, from: string, to: string): string;
function formatDate(value: unknown, from: string, to: string): number | string {
  if (isNull(value)) return '';
  if (from === to) return String(value);
  if (from.includes('GMT') || to.includes('GMT')) return getFormattedDateValue(String(value), from, to);
  const date = from === epochPattern ? new Date(Number(value)) : parseDate(String(value), from);
  if (!date || Number.isNaN(date.getTime())) return String(value);
  return to === epochPattern ? date.getTime() : writeDate(date, to);
}

/** Moves a time between the device's zone and the one that ends a pattern, as in "HH:mm GMT+0530". */
function getFormattedDateValue(value: string, from: string, to: string): string {
  const source = splitZone(from);
  const target = splitZone(to);
  const date = parseDate(value, source.pattern);
  if (!date) return value;
  const deviceOffset = -date.getTimezoneOffset();
  const minutes = (target.offset ?? deviceOffset) - (source.offset ?? deviceOffset);
  return writeDate(new Date(date.getTime() + minutes * 60_000), target.pattern);
}

function splitZone(pattern: string): { pattern: string; offset?: number } {
  const zone = /^(.*).GMT([+-])(\d\d)(\d\d)$/.exec(pattern);
  if (!zone) return { pattern };
  const minutes = Number(zone[3]) * 60 + Number(zone[4]);
  return { pattern: zone[1], offset: zone[2] === '-' ? -minutes : minutes };
}

/**
 * The customer's date pattern. The container writes it as "DD-MON-YYYY". Dates in fields are read like the bank's own,
 * so a pattern that would swap day and month, such as "MM/DD/YYYY", gives way to the usual one.
 */
function userDateFormat(): string {
  const usual = 'dd-MMM-yyyy';
  const setting = fernlight.plugin.userDateFormat();
  if (isNull(setting)) return usual;
  const pattern = setting
    .replace('YYYY', 'yyyy')
    .replace('YY', 'yy')
    .replace('DD', 'dd')
    .replace('MON', 'MMM');
  const day = new Date(2014, 2, 9);
  return readDay(writeDate(day, pattern))?.getTime() === day.getTime() ? pattern : usual;
}

const util = {
  formatDate,
  formatTime: formatDate,
  formatDateTime: formatDate,
  getFormattedDateValue,
  userDateFormat,
  userDateTimeFormat: (): string => fernlight.plugin.userDateTimeFormat(),
  getServerDateFormat: (node: string): string =>
    fernlight.server.rules?.dateFormat(node) || fernlight.user.dateformat,
  getServerTimeFormat: (_node: string): string => fernlight.user.timeformat,
  getServerDateTimeFormat: (_node: string): string => fernlight.user.datetimeformat,
};
publish(fernlight.util, util);
// The date format of the browser's own date inputs.
publish(fernlight.data, { widgetdateformat: 'yyyy-MM-dd' });
declare module '../namespace.ts' {
  interface Util extends Published<typeof util> {}
  interface Data {
    widgetdateformat: string;
  }
}
