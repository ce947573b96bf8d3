import { fillList, recordOf } from '../../kit/list/list.ts';
import { orderRoad } from '../../kit/order/order.ts';
import type { Row } from '../../kit/rows/rows.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { rupees } from '../../shell/amountTexts.ts';
import { asList, callBank } from '../../shell/callBank.ts';
import { ask, tell } from '../../shell/question.ts';
import { seenInBookings, takeWantedTicket } from './shared/bookingLists.ts';
import { bookingIn, bookingRow } from './shared/bookingRows.ts';
import { offerTicks, passengerTicks, passengerToken } from './shared/passengerTicks.ts';
import { bookingState, type TicketRecord } from './shared/records.ts';
import { railway } from './shared/state.ts';
import { bookingOf, paintTicket, ticketParts } from './shared/ticket.ts';
import { fetchTicket } from './shared/ticketDetails.ts';

/** What the bank's train service takes, beside what every authorised request has. */
export interface CancelRequest {
  CancelTicketReq: {
    agentTxnId: string;
    reservationId: string;
    /** "YNYNNN": the passengers who don't travel. */
    passengerToken: string;
  };
}

export interface CancelReply {
  status: string;
  errorMessage?: string;
  exectime?: string;
  Response?: {
    pnrNo: string;
    cancellationId: string;
    amountCollected: string;
    refundAmount: string;
    cashDeducted: string;
  };
  RefundMsg?: string;
  CancelDate?: string;
}

interface Cancellation {
  ticket: TicketRecord;
  token: string;
  reply: CancelReply;
}

let chosen = '';

export const { proceed, leave, backPressed } = orderRoad<Cancellation>({
  steps: [
    'list',
    openTicket,
    'ticket',
    readPassengers,
    () => ask('Are you sure want to proceed with the cancellation?'),
    {
      flow: {
        alias: 'IRCTC_CANCEL_BOOKING',
        service: 'IRCTCCancelThreeFactorAuth',
        names: ['IRCTC_CancelBooking.ConfirmAuth', 'IRCTC_CancelBooking.validateIrctcAuthCB'],
      },
      request: ({ ticket, token }): CancelRequest => ({
        CancelTicketReq: {
          agentTxnId: ticket.requestedClientTransactionId,
          reservationId: ticket.reservationId,
          passengerToken: token,
        },
      }),
      content: ({ Response }: CancelReply) => Object.keys(Response ?? {}).length > 0,
      keep: (reply: CancelReply) => ({ reply }),
      titles: { success: 'Ticket Cancelled Successfully', failure: 'Ticket Cancellation Failed' },
      result: ({ look, reason }, { reply }) => ({
        reason: look === 'failure' ? reason || 'FAILURE' : reply.RefundMsg,
        rows: look === 'failure' ? [] : refundRows(reply),
      }),
      kind: 'change',
      seenIn: seenInBookings,
      // The lists live by it, also for a customer who has gone on, or whose answer is lost.
      answered: (outcome) => outcome?.look !== 'failure' && checkStatus(chosen),
    },
    'result',
  ],
  rows: ({ ticket }) => [['PNR', ticket.pnrNumber]],
  exit: { screen: 'IRCTC_Booking', animation: 9 },
  forget: () => {
    railway().CancelBookingDet = [];
  },
});

export function IRCTC_CancelBooking_Shown(): void {
  fillList(
    'Cancel_list',
    asList(railway().CancelBookingDet).map((one) =>
      bookingRow(one, bookingState(one) === 'CANCELLED' ? 'CANCELLED' : 'BOOKED'),
    ),
  );
  // What is cancelled already is there to be read, not to be tapped.
  for (const row of document.querySelectorAll<HTMLButtonElement>('#fgp_Cancel_list_ul button')) {
    row.disabled = recordOf(row) !== null && bookingState(bookingIn(row)) === 'CANCELLED';
  }
  chosen = takeWantedTicket() ?? '';
  if (chosen) void proceed();
}

async function openTicket(): Promise<Partial<Cancellation> | undefined> {
  const ticket = await fetchTicket(chosen);
  if (!ticket) return undefined;
  paintTicket(ticketParts(ticket, bookingOf(ticket, railway().CancelBookingDet)));
  const isOpen = offerTicks();
  for (const id of ['cancelCost', 'cancelFooter']) showIf(isOpen, id);
  return { ticket };
}

async function readPassengers(): Promise<Partial<Cancellation> | undefined> {
  const token = passengerToken();
  if (token.includes('Y')) return { token };
  await tell('PLQ-INFORMATION', 'Please Select Minimum one Passenger to cancel');
  return undefined;
}

function refundRows({ Response, CancelDate }: CancelReply): Row[] {
  return [
    ['PNR', Response?.pnrNo],
    ['Cancellation id', Response?.cancellationId],
    ['Cancelled on', momentText(CancelDate)],
    ['Fare collected', rupees(Response?.amountCollected)],
    ['Cancellation charge', rupees(Response?.cashDeducted)],
    ['Refund', rupees(Response?.refundAmount), { total: true }],
  ];
}

/** Has the bank ask the railway how the ticket stands now. Nobody waits for that. */
function checkStatus(agentTxnId: string): void {
  const request = { BookingDetailsEnqReq: { type: 'CHECK', agentTxnId } };
  void callBank('IrctcBookingDetails', request, { background: true });
}

export const IRCTC_CancelBooking = {
  ...passengerTicks,
  checkTicketBookingStatus(row: Element): void {
    chosen = bookingIn(row).CLIENTTRANSID;
    void proceed();
  },
};
