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

/** What the customer reads in a field once its picker has answered. */
export function toCustomer(kind: FieldKind, value: string): string {
  const date = parseDate(value.replace('T', ' '), ownPatterns[kind]);
  return date ? writeDate(date, customerPattern(kind)) : '';
}

/** A field's text as its picker takes it; empty when it is no date. */
export function toPicker(kind: FieldKind, text: string): string {
  const date = parseDate(text, customerPattern(kind));
  return date ? writeDate(date, ownPatterns[kind]) : '';
}

/** A limit as the calendar takes it. Limits come as dates, in the customer's format or as "31-Jan-2026". */
export function toDay(limit: Date | string | undefined): string {
  const patterns = [customerPattern('DATE'), 'dd-MMM-yyyy', ownPatterns.DATE];
  const date =
    limit instanceof Date ? limit : patterns.map((pattern) => parseDate(limit ?? '', pattern)).find(Boolean);
  return date ? writeDate(date, ownPatterns.DATE) : '';
}
