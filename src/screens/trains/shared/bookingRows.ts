import { parseDate } from '../../../runtime/formats/dates';
import { type BookingRecord, bookingState, quotaName } from './records';
import { stationText } from './stations';

/** A booking in a list, for a `BookingRow`. */
export function bookingRow(booking: BookingRecord) {
  const state = bookingState(booking);
  return {
    CLIENTTRANSID: booking.CLIENTTRANSID,
    way: `${stationText(booking.SOURCE)} to ${stationText(booking.DESTINATION)}`,
    train: `${booking.TRAIN_NAME} (${booking.TRAIN_NUMBER})`,
    PNRNUMBER: booking.PNRNUMBER,
    QUOTA: quotaName(booking.QUOTA),
    JOURNEYDATE: booking.JOURNEYDATE,
    BOOKINGDATE: booking.BOOKINGDATE,
    booked: state === 'BOOKED' ? state : '',
    cancelled: state === 'CANCELLED' ? state : '',
    completed: state === 'COMPLETED' ? state : '',
  };
}

const boarding = ({ BOARDINGDATE }: BookingRecord) => parseDate(BOARDINGDATE, 'dd-MMM-yyyy')?.getTime() ?? 0;

/** The latest journey first. */
export const byBoardingDate = (one: BookingRecord, other: BookingRecord): number =>
  boarding(other) - boarding(one);
