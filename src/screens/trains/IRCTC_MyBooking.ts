import type { BookingRecord, TicketRecord } from '../../bank/trainTickets.ts';
import { fillList } from '../../kit/list/list.ts';
import { defineViews } from '../../kit/views/views.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { givenBookings, openBookings, takeBookings } from './shared/bookingLists.ts';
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

export async function IRCTC_MyBooking_Shown(): Promise<void> {
  const { bookings, ticket } = takeBookings('all');
  const rowsOf = (some: BookingRecord[]) => some.map((one) => shownBooking(one));
  const isCompleted = (one: BookingRecord) => bookingState(one) === 'COMPLETED';
  fillList('Upcoming_list', rowsOf(bookings.filter((one) => !isCompleted(one))));
  fillList('Completed_list', rowsOf(bookings.filter(isCompleted).sort(byBoardingDate)));
  if (ticket) await showTicket(ticket);
}

async function showTicket(clientTransactionId: string): Promise<void> {
  const ticket = await findTicket(clientTransactionId);
  if (!ticket) return;
  shown = ticket;
  const booking = bookingOf(ticket, givenBookings('all').bookings);
  paintTicket(ticketParts(ticket, booking, ticket.journeyQuota));
  const isCancelled = ticket.psgnDtlList?.every(({ currentStatus }) => currentStatus === 'CAN');
  showIf(booking?.UPCOMING === 'Y' && !isCancelled, 'cancelTicket');
  views.show('ticket');
}

export const IRCTC_MyBooking = {
  TicketBookingStatus: (row: Element) => showTicket(bookingIn(row).CLIENTTRANSID),
  downloadERSTicket: () => downloadTicket(shown?.requestedClientTransactionId),
  CancelTicket: () => openBookings('cancellable', { ticket: shown?.requestedClientTransactionId }),
  LaunchMyBooking: refresh,
};
