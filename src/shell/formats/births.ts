import { bankNow } from '../../runtime/formats/bankNow.ts';
import { writeDate } from '../../runtime/formats/dates.ts';
import { readDay } from '../../runtime/formats/days.ts';

/** Whether somebody has reached this age, counting today's birthday. A date that can't be read proves nothing. */
export function hasReached(years: number, birth: string, today = bankNow()): boolean {
  const latest = new Date(today.getFullYear() - years, today.getMonth(), today.getDate());
  const day = readDay(birth);
  return day !== null && day <= latest;
}

/** The age today. Undefined without a birth date. */
export function ageOf(birth: string, today = bankNow()): number | undefined {
  const born = readDay(birth);
  if (!born) return undefined;
  const hadBirthday = Number(writeDate(today, 'MMdd')) >= Number(writeDate(born, 'MMdd'));
  return today.getFullYear() - born.getFullYear() - (hadBirthday ? 0 : 1);
}

export function isMinor(birth: string, today = bankNow()): boolean {
  return !hasReached(18, birth, today);
}

/** A birth date in the bank's form, "19900512", or in another. Empty without one. */
export function writeBirth(birth: string, pattern = 'yyyyMMdd'): string {
  const day = readDay(birth);
  return day ? writeDate(day, pattern) : '';
}

/** The first and the last day on which somebody alive, and at least this old, can have been born. */
export function birthLimits(years = 0): { minDate: Date; maxDate: Date } {
  const today = bankNow();
  const ago = (span: number) => new Date(today.getFullYear() - span, today.getMonth(), today.getDate());
  return { minDate: ago(116), maxDate: ago(years) };
}
