import { writeDate } from '../../src/runtime/formats/dates.ts';

export function daysFromNow(days: number): Date {
  const date = new Date();
  date.setDate(date.getDate() + days);
  return date;
}

/** The same as a service writes it; a past day has a negative number. */
export const inDays = (days: number, pattern = 'dd-MMM-yyyy'): string =>
  writeDate(daysFromNow(days), pattern);

/** The current year from April to March, or the one so many years before. */
export function financialYear(ago = 0): string {
  const now = new Date();
  const first = now.getFullYear() - (now.getMonth() < 3 ? 1 : 0) - ago;
  return `${first}-${first + 1}`;
}
