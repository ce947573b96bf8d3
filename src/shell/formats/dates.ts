import { bankNow } from '../../runtime/formats/bankNow.ts';
import { writeDate } from '../../runtime/formats/dates.ts';
import { readDay } from '../../runtime/formats/days.ts';

/** A day as "05/09/1990". An empty text if the value isn't a date. */
export function formatDateString(value: Date | string): string {
  const date = readDay(value);
  return date ? writeDate(date, 'dd/MM/yyyy') : '';
}

/** The day so many days ago, as "05-Sep-2026". */
export function getPreviousDateBasedOnCount(days: number): string {
  const date = bankNow();
  date.setDate(date.getDate() - days);
  return Number.isNaN(date.getTime()) ? '' : writeDate(date, 'dd-MMM-yyyy');
}
