import type { BookingRecord } from '../../../bank/trainTickets.ts';
import { recordOf } from '../../../kit/list/list.ts';
import { readDay } from '../../../runtime/formats/days.ts';
import { bookingState } from './records.ts';
import { findStation } from './stations.ts';

const verdicts: Record<string, keyof ShownBooking> = { BOOKED: 'booked', CANCELLED: 'cancelled' };

const nameOf = (code: string): string => findStation(code)?.name ?? code;

export interface ShownBooking
  extends Pick<BookingRecord, 'PNRNUMBER' | 'QUOTA' | 'JOURNEYDATE' | 'BOOKINGDATE'> {
  booking: BookingRecord;
  way: string;
  train: string;
  /** The state is in one of these, which decides its colour. */
  booked?: string;
  cancelled?: string;
  other?: string;
}

export function shownBooking(booking: BookingRecord, state: string = bookingState(booking)): ShownBooking {
  return {
    booking,
    way: `${nameOf(booking.SOURCE)} to ${nameOf(booking.DESTINATION)}`,
    train: `${booking.TRAIN_NAME} (${booking.TRAIN_NUMBER})`,
    PNRNUMBER: booking.PNRNUMBER,
    QUOTA: booking.QUOTA,
    JOURNEYDATE: booking.JOURNEYDATE,
    BOOKINGDATE: booking.BOOKINGDATE,
    [verdicts[state] ?? 'other']: state,
  };
}

export const bookingIn = (row: Element) => recordOf<ShownBooking>(row).booking;

const boarding = ({ BOARDINGDATE }: BookingRecord) => readDay(BOARDINGDATE)?.getTime() ?? 0;

/** The latest journey first. */
export const byBoardingDate = (one: BookingRecord, other: BookingRecord): number =>
  boarding(other) - boarding(one);
