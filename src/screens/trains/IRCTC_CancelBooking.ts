/*
 * Cancels a booked ticket for the passengers the customer ticks. A tapped row puts its transaction
 * ID in chosen and starts the flow; openTicket fetches and paints the ticket, readTicks supplies
 * the passengers and their token, and after a confirmation the order goes to the bank. Later steps
 * read what earlier ones added to the Cancellation, so the order of the steps matters.
 */
import type { ReplyOf } from '../../bank/service.ts';
import { cancelTicket, fetchTicket, type TicketRecord } from '../../bank/trainTickets.ts';
import { fillList } from '../../kit/list/list.ts';
import { order, orderFlow } from '../../kit/order/order.ts';
import type { Row } from '../../kit/rows/rows.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { rupees } from '../../shell/amounts/amountTexts.ts';
import { ask } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { givenBookings, seenInBookings } from './shared/bookingLists.ts';
import { bookingIn, shownBooking } from './shared/bookingRows.ts';
import { type ChosenPassengers, offerTicks, passengerTicks, readTicks } from './shared/passengerTicks.ts';
import { bookingState } from './shared/records.ts';
import { bookingOf, findTicket, paintTicket, ticketParts } from './shared/ticket.ts';

interface Cancellation extends ChosenPassengers {
  ticket: TicketRecord;
  /**
   * Set by keep from the bank's answer, so it can be read by the result but not by the steps
   * before the order.
   */
  reply: ReplyOf<typeof cancelTicket>;
}

/**
 * CLIENTTRANSID of the row tapped last. It is kept outside the flow's data because openTicket
 * needs it before there is a ticket and the answered hook needs it after the order.
 */
let chosen = '';

export const { proceed, leave, backPressed } = orderFlow<Cancellation>({
  steps: [
    'list',
    openTicket,
    'ticket',
    () => readTicks('Please Select Minimum one Passenger to cancel'),
    ({ passengers: title }) => ask('Are you sure want to proceed with the cancellation?', { title }),
    order(cancelTicket, {
      // The IDs come from the ticket just fetched, not from the row, and the token stands for the
      // passengers ticked.
      request: ({ ticket, token }) => ({
        CancelTicketReq: {
          agentTxnId: ticket.requestedClientTransactionId,
          reservationId: ticket.reservationId,
          passengerToken: token,
        },
      }),
      keep: (reply) => ({ reply }),
      titles: { success: 'Ticket Cancelled Successfully', failure: 'Ticket Cancellation Failed' },
      // Any verdict but 'failure' shows the railway's refund message and the refund rows. A
      // failure shows no rows, and the word FAILURE if it came without a reason.
      result: ({ verdict, reason }, { reply }) => ({
        reason: verdict === 'failure' ? reason || 'FAILURE' : reply.RefundMsg,
        rows: verdict === 'failure' ? [] : refundRows(reply),
      }),
      kind: 'change',
      seenIn: seenInBookings,
      // The lists depend on this check, even if the customer has moved on or the answer is lost.
      answered: (outcome) => outcome?.verdict !== 'failure' && checkStatus(chosen),
    }),
    'result',
  ],
  rows: ({ ticket }) => [['PNR', ticket.pnrNumber]],
  exit: { screen: 'IRCTC_Booking' },
  // The railway has judged the cancellation.
  again: null,
});

/**
 * Rows show just two states: a booking in state CANCELLED says so, and any other, such as
 * COMPLETED, appears as BOOKED.
 */
export function IRCTC_CancelBooking_Shown(): void {
  fillList(
    'Cancel_list',
    givenBookings('cancellable').map((one) =>
      shownBooking(one, bookingState(one) === 'CANCELLED' ? 'CANCELLED' : 'BOOKED'),
    ),
  );
}

async function openTicket(): Promise<Partial<Cancellation> | undefined> {
  const ticket = await findTicket(chosen);
  if (!ticket) return undefined;
  paintTicket(ticketParts(ticket, bookingOf(ticket, givenBookings('cancellable'))));
  // Runs after paintTicket has drawn the ticket. If it returns false, the charge notice and the
  // footer with the cancel button are both hidden.
  const isOpen = offerTicks();
  showIf(isOpen, 'cancelCost', 'cancelFooter');
  return { ticket };
}

/**
 * Response may be absent from the reply. The optional chaining then hands on undefined values
 * instead of throwing, so the result can still be shown.
 */
function refundRows({ Response, CancelDate }: Cancellation['reply']): Row[] {
  return [
    ['PNR', Response?.pnrNo],
    ['Cancellation ID', Response?.cancellationId],
    ['Cancelled on', momentText(CancelDate)],
    ['Fare collected', rupees(Response?.amountCollected)],
    ['Cancellation charge', rupees(Response?.cashDeducted)],
    ['Refund', rupees(Response?.refundAmount), { total: true }],
  ];
}

/** Has the bank ask the railway for the ticket's status. Nobody waits for the answer. */
function checkStatus(agentTxnId: string): void {
  void callBank(fetchTicket, { BookingDetailsEnqReq: { type: 'CHECK', agentTxnId } }, { background: true });
}

export const IRCTC_CancelBooking = {
  ...passengerTicks,
  checkTicketBookingStatus(row: Element): void {
    // Some passengers of a cancelled booking may still travel.
    chosen = bookingIn(row).CLIENTTRANSID;
    // Moves the flow on from the list to openTicket, which looks the ticket up by chosen; the
    // assignment therefore has to come first.
    void proceed();
  },
};
