/*
 * Shows all bookings in two lists and opens single tickets from them. A tapped row has its ticket
 * fetched, painted and kept in shown, from which the download takes its ID. Leaving the ticket
 * opens the bookings again instead of returning to the old list.
 */
import type { BookingRecord, TicketRecord } from '../../bank/trainTickets.ts';
import { fillList } from '../../kit/list/list.ts';
import { defineViews } from '../../kit/views/views.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { givenBookings, openBookings } from './shared/bookingLists.ts';
import { bookingIn, byBoardingDate, shownBooking } from './shared/bookingRows.ts';
import { downloadTicket } from './shared/eTicket.ts';
import { bookingState } from './shared/records.ts';
import { bookingOf, findTicket, paintTicket, ticketParts } from './shared/ticket.ts';

let shown: TicketRecord | undefined;

const refresh = () => openBookings('all', { isAsked: false });

const views = defineViews({
  list: { back: { screen: 'IRCTC_Booking' } },
  // A ticket may have changed since the list was fetched.
  ticket: { title: 'Ticket Details', back: () => void refresh() },
});
export const backPressed = views.back;

export function IRCTC_MyBooking_Shown(): void {
  const bookings = givenBookings('all');
  const rowsOf = (some: BookingRecord[]) => some.map((one) => shownBooking(one));
  const isCompleted = (one: BookingRecord) => bookingState(one) === 'COMPLETED';
  fillList('Upcoming_list', rowsOf(bookings.filter((one) => !isCompleted(one))));
  // Both lists use the same test, so each booking lands in exactly one of them. The sort works on
  // the new array made by filter and leaves the given bookings in their order.
  fillList('Completed_list', rowsOf(bookings.filter(isCompleted).sort(byBoardingDate)));
}

async function TicketBookingStatus(row: Element): Promise<void> {
  const ticket = await findTicket(bookingIn(row).CLIENTTRANSID);
  if (!ticket) return;
  shown = ticket;
  const booking = bookingOf(ticket, givenBookings('all'));
  paintTicket(ticketParts(ticket, booking, ticket.journeyQuota));
  // True only if all passengers are at 'CAN': with one of two cancelled it is false, and the other
  // can still be cancelled. A missing passenger list gives undefined, which counts as not
  // cancelled.
  const isCancelled = ticket.psgnDtlList?.every(({ currentStatus }) => currentStatus === 'CAN');
  showIf(booking?.UPCOMING === 'Y' && !isCancelled, 'cancelTicket');
  views.show('ticket');
}

export const IRCTC_MyBooking = {
  TicketBookingStatus,
  // Reads shown at the moment of the tap, so it gets the ticket opened last.
  downloadERSTicket: () => downloadTicket(shown?.requestedClientTransactionId),
  CancelTicket: () => openBookings('cancellable'),
  LaunchMyBooking: refresh,
};
