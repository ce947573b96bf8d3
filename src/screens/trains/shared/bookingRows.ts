/*
 * Shapes booking records for a list. `shownBooking` builds the texts of a row and keeps the whole
 * record in it, so that `bookingIn` can get it back from the row's element, while `byBoardingDate`
 * orders the records themselves.
 */
import type { BookingRecord } from '../../../bank/trainTickets.ts';
import { recordOf } from '../../../kit/list/list.ts';
import { readDay } from '../../../runtime/formats/days.ts';
import { bookingState } from './records.ts';
import { findStation } from './stations.ts';

/**
 * A station that isn't found is shown by its code.
 */
const nameOf = (code: string): string => findStation(code)?.name ?? code;

export type ShownBooking = ReturnType<typeof shownBooking>;

export const shownBooking = (booking: BookingRecord, state: string = bookingState(booking)) => ({
  booking,
  way: `${nameOf(booking.SOURCE)} to ${nameOf(booking.DESTINATION)}`,
  train: `${booking.TRAIN_NAME} (${booking.TRAIN_NUMBER})`,
  PNRNUMBER: booking.PNRNUMBER,
  QUOTA: booking.QUOTA,
  JOURNEYDATE: booking.JOURNEYDATE,
  BOOKINGDATE: booking.BOOKINGDATE,
  // Only one of them has a text, in its own colour.
  booked: state === 'BOOKED' ? state : '',
  cancelled: state === 'CANCELLED' ? state : '',
  other: state === 'BOOKED' || state === 'CANCELLED' ? '' : state,
});

export const bookingIn = (row: Element) => recordOf<ShownBooking>(row).booking;

/**
 * A date that can't be read counts as 0, which puts the booking behind all later ones.
 */
const boarding = ({ BOARDINGDATE }: BookingRecord) => readDay(BOARDINGDATE)?.getTime() ?? 0;

/** The latest journey first. */
export const byBoardingDate = (one: BookingRecord, other: BookingRecord): number =>
  boarding(other) - boarding(one);
