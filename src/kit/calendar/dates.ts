import { fernlight, guiutils } from '../../runtime/namespace';

export type FieldKind = 'DATE' | 'DATETIME' | 'TIME';

/** How the pickers write a value, and how the customer reads it. */
const patterns: Record<FieldKind, { own: string; customer: () => string }> = {
  DATE: { own: 'yyyy-MM-dd', customer: () => fernlight.user.dateformat },
  DATETIME: { own: 'yyyy-MM-dd HH:mm', customer: () => fernlight.user.datetimeformat },
  TIME: { own: 'HH:mm', customer: timePattern },
};

/** Screens set the time pickers' pattern, in which minutes are "ii" and the half of the day is "A". */
function timePattern(): string {
  return (guiutils.timeformat || 'HH:mm').replace('ii', 'mm').replace('A', 'tt');
}

export function toCustomer(kind: FieldKind, value: string): string {
  const { own, customer } = patterns[kind];
  return String(fernlight.util.formatDate(value.replace('T', ' '), own, customer()));
}

/** The value of a field as its picker takes it; empty when the field holds none. */
export function fromCustomer(kind: FieldKind, text: string): string {
  const { own, customer } = patterns[kind];
  const value = String(fernlight.util.formatDate(text, customer(), own));
  return fernlight.val.isDate(value, own) ? value : '';
}

/** A limit as the calendar takes it. Limits come as dates, in the customer's format or as "31-Jan-2026". */
export function toDay(limit: unknown): string {
  if (limit instanceof Date) {
    const parts = [limit.getFullYear(), limit.getMonth() + 1, limit.getDate()];
    return parts.map((part) => String(part).padStart(2, '0')).join('-');
  }
  const text = String(limit ?? '');
  const { own } = patterns.DATE;
  const pattern = [fernlight.user.dateformat, 'dd-MMM-yyyy', own].find((one) =>
    fernlight.val.isDate(text, one),
  );
  return pattern ? String(fernlight.util.formatDate(text, pattern, own)) : '';
}
