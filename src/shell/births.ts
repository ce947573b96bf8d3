import { writeDate } from '../runtime/formats/dates.ts';
import { readDay } from '../runtime/formats/days.ts';

/** Whether somebody is so many years old, his birthday included. A date that can't be read is no proof of that. */
export function hasReached(years: number, birth: string, today = new Date()): boolean {
  const latest = new Date(today.getFullYear() - years, today.getMonth(), today.getDate());
  const day = readDay(birth);
  return day !== null && day <= latest;
}

export function isMinor(birth: string, today = new Date()): boolean {
  return !hasReached(18, birth, today);
}

/** A birth date as the bank takes it, "19900512", or in the customer's format for a field; empty without one. */
export function writeBirth(birth: string, pattern = 'yyyyMMdd'): string {
  const day = readDay(birth);
  return day ? writeDate(day, pattern) : '';
}

/** The first and the last day on which somebody alive can have been born. */
export function birthLimits(today = new Date()): { minDate: Date; maxDate: Date } {
  return {
    minDate: new Date(today.getFullYear() - 116, today.getMonth(), today.getDate()),
    maxDate: today,
  };
}
