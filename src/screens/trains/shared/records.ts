/*
 * Pure lookups that turn codes in railway records into words for the screens. The name tables go
 * through one helper, which returns a function from a code to its text, with a fixed text for a
 * missing or unlisted code. Seats and booking states are read from several fields at once instead.
 */
import type { Quota } from '../../../bank/trains.ts';
import type { BookingRecord, TicketPassenger } from '../../../bank/trainTickets.ts';
import { orDash } from '../../../kit/rows/rows.ts';

/* What the codes of the railway mean. */

type BookingState = 'BOOKED' | 'CANCELLED' | 'COMPLETED';

export function bookingState({ UPCOMING, CANCELLED }: BookingRecord): BookingState {
  // Tested first, so a cancelled booking that isn't upcoming counts as COMPLETED, not as
  // CANCELLED.
  if (UPCOMING !== 'Y') return 'COMPLETED';
  return CANCELLED === 'Y' ? 'CANCELLED' : 'BOOKED';
}

export const optionsOf = (choices: Quota[] = []) =>
  choices.map(({ value: val, type: desc }) => ({ val, desc }));

/** A passenger's seat, or their place on the waiting list. */
export function seatOf(passenger: TicketPassenger): { status: string; seat: string } {
  const { currentStatus, currentBerthNo, currentCoachId, currentBerthCode } = passenger;
  if (currentStatus === 'CAN') return { status: 'CAN', seat: '' };
  // Every other status keeps its number but gets no seat: "WL" with number 12 gives "WL/12", and
  // without a number just "WL".
  if (currentStatus !== 'CNF') {
    return { status: [currentStatus, currentBerthNo].filter(Boolean).join('/'), seat: '' };
  }
  const [coach, berth, code] = [currentCoachId, currentBerthNo, currentBerthCode].map(orDash);
  return { status: 'CNF', seat: `Coach ${coach}, berth ${berth} (${code})` };
}

/**
 * `hasOwn` keeps inherited names such as "toString" from passing as codes.
 */
const names = (table: Record<string, string>, other: string) => (code?: string) =>
  code && Object.hasOwn(table, code) ? table[code] : other;

const genders = { M: 'Male', F: 'Female' };
export const genderName = names(genders, 'Transgender');
/** The option for a saved passenger's code. The bank has other codes for the third option. */
export const genderCode = (code = ''): string => (code === '' || Object.hasOwn(genders, code) ? code : 'T');
export const genderOptions = ['M', 'F', 'T'].map((val) => ({ val, desc: genderName(val) }));

export const foods = {
  V: 'VEG',
  N: 'N-VEG',
  T: 'Tea/Coffee',
  J: 'Jain Meal',
  F: 'Veg(Diabetic)',
  G: 'Non Veg (Diabetic)',
  E: 'Evening Snacks(Veg)',
};
export const foodName = names(foods, '-');

export const quotaName = names({ GN: 'General', TQ: 'Tatkal' }, 'Ladies');
