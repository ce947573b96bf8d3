import { parseDate, writeDate } from '../../runtime/formats/dates.ts';
import { fernlight, guiutils } from '../../runtime/namespace.ts';

type FieldKind = 'DATE' | 'DATETIME' | 'TIME';

/** How the pickers write a value. */
const ownPatterns: Record<FieldKind, string> = {
  DATE: 'yyyy-MM-dd',
  DATETIME: 'yyyy-MM-dd HH:mm',
  TIME: 'HH:mm',
};

function customerPattern(kind: FieldKind): string {
  if (kind === 'DATE') return fernlight.user.dateformat;
  if (kind === 'DATETIME') return fernlight.user.datetimeformat;
  // Screens set it for their time pickers, with "ii" for minutes and "A" for the half of the day.
  return (guiutils.timeformat || ownPatterns.TIME).replace('ii', 'mm').replace('A', 'a');
}

/** A picker's value as the customer reads it in the field. */
export function toCustomer(kind: FieldKind, value: string): string {
  const date = parseDate(value.replace('T', ' '), ownPatterns[kind]);
  return date ? writeDate(date, customerPattern(kind)) : '';
}

/** A field's text in the picker's format. Empty if it isn't a date. */
export function toPicker(kind: FieldKind, text: string): string {
  const date = parseDate(text, customerPattern(kind));
  return date ? writeDate(date, ownPatterns[kind]) : '';
}

/** A limit in the calendar's format. Limits come as dates, in the customer's format or as "31-Jan-2026". */
export function toDay(limit: Date | string | undefined): string {
  const patterns = [customerPattern('DATE'), 'dd-MMM-yyyy', ownPatterns.DATE];
  const date =
    limit instanceof Date ? limit : patterns.map((pattern) => parseDate(limit ?? '', pattern)).find(Boolean);
  return date ? writeDate(date, ownPatterns.DATE) : '';
}
