/*
 * Answers the calls about train tickets, from the payment to bookings, cancellations, claims and
 * PNR status. A payment debits the account and then waits under a random key until the railway's
 * page reports how it went: the ticket is issued, the money is credited again, or the payment goes
 * on waiting. The other calls work on the bookings and cancellations that railwayOf has for the
 * phone. They find a booking by the bank's transaction or by the railway's reservation, depending
 * on the call.
 */
import { randomUUID } from 'node:crypto';
import type { ReplyOf, RequestOf } from '../../../src/bank/service.ts';
import type {
  ClaimInquiry,
  PnrStatus,
  ReportType,
  TicketNews,
  TicketPassenger,
} from '../../../src/bank/trainTickets.ts';
import * as bank from '../../../src/bank/trainTickets.ts';
import { writeDate } from '../../../src/runtime/formats/dates.ts';
import { hundredths } from '../../../src/shell/amounts/moneySums.ts';
import { accountOf, agree } from '../agree.ts';
import { authorised } from '../authorised.ts';
import { credit, debit } from '../ledger.ts';
import { type Phone, perPhone } from '../phone.ts';
import { answers, type Searchable, type Services } from '../service.ts';
import { bankFile } from '../statementFiles.ts';
import { done, findBooking, issue, priceOf, railwayOf, refund, refused } from '../trainBookings.ts';

/**
 * The position decides the index that the client gets, counting from 1, so a new reason belongs at
 * the end.
 */
const reasons = [
  'The train was more than three hours late, and nobody has travelled',
  'The train was cancelled',
  'The air conditioning has failed',
  'Some of the passengers have not travelled',
];

/**
 * What it takes to issue the ticket or to undo the debit. The amount is in hundredths, just as it
 * was debited, so a refund returns exactly that.
 */
interface Payment {
  id: string;
  account: string;
  amount: number;
  reference: string;
}

/** Debits for which the railway hasn't issued a ticket yet, by the key that its page gets. */
const payments = perPhone(() => new Map<string, Payment>());

/**
 * Date and time with a comma between them, such as "5/3/2025, 4:05:06 pm"; pay turns the comma and
 * space into a hyphen.
 */
const now = () => new Date().toLocaleString('en-IN');

const today = () => writeDate(new Date(), 'dd-MMM-yyyy');

/**
 * Takes the money for a ticket and sends the customer to the railway's page. The ticket itself
 * isn't issued until takeReport hears from that page.
 */
function pay(request: RequestOf<typeof bank.payTicket>, phone: Phone): ReplyOf<typeof bank.payTicket> {
  const { FromAcc: account, IRCTC_Client_TxnId: id = '', PaymentAmt } = request;
  const amount = hundredths(PaymentAmt);
  // The amount must be the price of the booking that the ID stands for, and this is compared
  // before the account is debited.
  agree(request, { PaymentAmt: priceOf(phone, id), FromAccType: accountOf(phone, account).Flg });
  debit(phone.ledger, account, amount, `Train ticket ${id}`);
  // The key identifies the payment to the page and in its reports; the reference is what the
  // customer gets to see.
  const enckey = randomUUID();
  const reference = `TR${Date.now()}`;
  // Stored after the debit, so each waiting payment is one whose money has been taken.
  payments(phone).set(enckey, { id, account, amount, reference });
  return {
    status: 'success',
    exectime: now().replace(', ', '-'),
    TransferReferenceNum: reference,
    RedirctionDetails: { postUrl: '/partners/railway.html', enckey },
  };
}

/** What the railway's page has reported, "KEY ISSUED", "KEY REFUSED" or "KEY LEFT". A payment buys one ticket. */
function takeReport(Type: ReportType, report: string, phone: Phone): TicketNews {
  const [enckey, outcome] = report.split(' ');
  const payment = payments(phone).get(enckey);
  // Other types of call, unknown keys and settled payments all get the heartbeat. A repeated
  // report therefore neither issues a second ticket nor pays a second refund.
  if (Type !== 'REPORT' || !payment) return { action: 'HEARTBEAT' };
  const { id, account, amount, reference } = payment;
  if (outcome === 'ISSUED') {
    payments(phone).delete(enckey);
    return { action: 'BOOKED', SuccessData: issue(phone, id, account, reference).record };
  }
  const lost = { TransferReferenceNum: reference, EticketMsg: 'The amount goes back to your account.' };
  // The payment stays in the map and nothing is credited here, so a later report with the same key
  // can still issue the ticket or refund it.
  if (outcome === 'LEFT') {
    return { action: 'CONTINUE', reason: 'You have left the IRCTC page.', ...lost };
  }
  // Any outcome other than the two above counts as a refusal. The payment is removed, and the
  // debited amount goes back to the same account.
  payments(phone).delete(enckey);
  credit(phone.ledger, account, amount, `Refund ${id}`);
  return { action: 'FAILED', reason: 'IRCTC has not issued the ticket.', ...lost };
}

/**
 * Builds the status of a PNR. For one that isn't among the bookings it borrows the train and
 * stations of the last booking, so there must be at least one. Numbers that begin with 0 are
 * refused before they get here.
 */
function statusOf(pnr: string, phone: Phone): PnrStatus {
  const booking = railwayOf(phone).bookings.find(({ record }) => record.PNRNUMBER === pnr);
  // Tickets that were bought elsewhere: the railway knows them, the bank doesn't.
  const { record, ticket } = booking ?? railwayOf(phone).bookings.at(-1)!;
  // Stands in for the passengers of a ticket from elsewhere: one person without a name, on the
  // waiting list. It is sent only if there is no booking.
  const stranger: TicketPassenger = {
    passengerSerialNumber: '1',
    passengerName: '',
    passengerAge: '',
    passengerGender: '',
    bookingStatus: 'WL',
    currentStatus: 'WL',
    currentBerthNo: '7',
  };
  // The PNR is the one asked for, even where the journey is borrowed. Without a booking,
  // BookingDetails is undefined.
  return {
    Response: {
      trainName: ticket.trainName,
      trainNumber: ticket.trainNumber,
      journeyClass: ticket.journeyClass,
      pnrNumber: pnr,
      chartStatus: 'Chart not prepared',
      bookingFare: ticket.totalFare,
      boardingPoint: ticket.boardingStn,
      sourceStation: record.SOURCE,
      destinationStation: record.DESTINATION,
      BookingDetails: booking ? record : undefined,
    },
    TicketDetails: { Response: booking ? ticket : { psgnDtlList: [stranger] } },
  };
}

export const searchable: Searchable[] = [
  { name: 'PNR status', action: 'checkPnrStatus', words: 'train ticket seat berth waiting list confirmed' },
];

/**
 * The booking lists come from the same records and differ in UPCOMING: the plain list takes all,
 * the one for cancelling takes those with 'Y', and the one for claims takes the rest, with a
 * status of its own that is set on copies.
 */
export const services: Services = {
  IRCTCPymThreefactorAuth: authorised(bank.payTicket, pay),
  IrctcRedirectCallBack: answers(bank.reportPage, ({ CallBackEnqiryReq: { Type, Param } }, phone) => ({
    ...done,
    ...takeReport(Type, Param, phone),
  })),
  'IrctcMyBooking MyBookingEnqReq': answers(bank.listBookings, (_request, phone) => ({
    ...done,
    BookingDetails: railwayOf(phone).bookings.map(({ record }) => record),
    CancelDetails: [],
  })),
  'IrctcMyBooking MyBookingEnqReq CANCEL': answers(bank.listBookings, (_request, phone) => ({
    ...done,
    BookingDetails: railwayOf(phone)
      .bookings.map(({ record }) => record)
      .filter(({ UPCOMING }) => UPCOMING === 'Y'),
  })),
  // A TDR is filed when the train has left.
  'IrctcMyBooking GetTDRDetailsEnq': answers(bank.listBookings, (_request, phone) => ({
    ...done,
    BookingDetails: railwayOf(phone)
      .bookings.map(({ record }) => ({ ...record, STATUS: 'TDR can be filed' }))
      .filter(({ UPCOMING }) => UPCOMING !== 'Y'),
  })),
  'IrctcMyBooking RefundEnqReq': answers(bank.listBookings, (_request, phone) => ({
    ...done,
    CancelDetails: railwayOf(phone).cancellations.map(({ record }) => record),
  })),
  IrctcTDRInquiry: answers(bank.fetchClaim, ({ TDRInquiry: { TXNId } }, phone) => {
    // Claims go by the railway's reservation ID, while cancellations and ticket details go by the
    // bank's transaction ID.
    const booking = railwayOf(phone).bookings.find(({ record }) => record.RESERVATIONID === TXNId);
    if (!booking) return refused('There is no such booking.');
    // The ticket is copied, so the added transaction ID doesn't end up in the stored booking.
    const response: ClaimInquiry = {
      bookingResponseList: { ...booking.ticket, transactionId: TXNId },
      tdrReasonList: reasons.map((tdrReason, index) => ({ tdrReason, reasonIndex: String(index + 1) })),
    };
    return { ...done, response };
  }),
  IRCTCCancelThreeFactorAuth: authorised(bank.cancelTicket, ({ CancelTicketReq }, phone) => {
    const booking = findBooking(phone, CancelTicketReq.agentTxnId);
    if (!booking) return { status: 'failure', errorMessage: 'There is no such booking.', exectime: now() };
    // The transaction ID has found the booking; the reservation ID in the request must belong to
    // the same one.
    agree(CancelTicketReq, { reservationId: booking.record.RESERVATIONID });
    return {
      status: 'success',
      Response: refund(phone, booking, CancelTicketReq.passengerToken),
      RefundMsg: 'The refund reaches your account within 5 working days. Fees are not refunded.',
      CancelDate: today(),
      exectime: now(),
    };
  }),
  IrctcFileTDRThreefactorAuth: authorised(bank.fileClaim, ({ FileOnlineTDRReq }, phone) => {
    const { IrctcTXNId, passengerToken } = FileOnlineTDRReq;
    const booking = railwayOf(phone).bookings.find(({ ticket }) => ticket.reservationId === IrctcTXNId);
    if (!booking) return { status: 'failure', errorMessage: 'There is no such booking.', exectime: now() };
    // A claim runs through the same refund as a cancellation, for the passengers in the token. The
    // answer passes on just the PNR and the cancellation ID, as the claim has yet to be looked
    // into.
    const { pnrNo, cancellationId } = refund(phone, booking, passengerToken);
    return {
      status: 'success',
      Response: { pnrNo, cancellationId },
      RefundMsg: 'IRCTC will look into your claim.',
      CancelDate: today(),
      exectime: now(),
    };
  }),
  IrctcRefundCheck: answers(bank.fetchRefund, ({ RefundEnquiryReq: asked }, phone) => {
    // Both IDs must match, so a cancellation ID paired with another reservation finds nothing.
    const found = railwayOf(phone).cancellations.find(
      ({ record }) =>
        record.CANCELLATIONID === asked.agentCanID && record.RESERVATIONID === asked.reservationId,
    );
    return found ? { ...done, Response: found.refund } : refused('There is no such cancellation.');
  }),
  IrctcBookingDetails: answers(bank.fetchTicket, ({ BookingDetailsEnqReq: { agentTxnId } }, phone) => {
    const booking = findBooking(phone, agentTxnId);
    return booking ? { ...done, Response: booking.ticket } : refused('There is no such booking.');
  }),
  IrctcFetchERSDocDetails: answers(
    bank.fetchTicketFile,
    ({ BookingDetailsEnqReq: { agentTxnId = '' } }, phone) => {
      const booking = findBooking(phone, agentTxnId);
      if (!booking) return refused('');
      const { ticket, record } = booking;
      // Each row is a label and its value, with a row for each passenger at the end. A confirmed
      // passenger in coach B2 on berth 34 shows as "B2, 34"; any other shows the bare status, such
      // as WL. The ticket must have its list of passengers.
      const rows = [
        ['PNR', ticket.pnrNumber],
        ['Train', `${ticket.trainName} (${ticket.trainNumber})`],
        ['From', record.SOURCE],
        ['To', record.DESTINATION],
        ['Date', record.JOURNEYDATE],
        ...ticket.psgnDtlList!.map((one) => [
          one.passengerName,
          one.currentStatus === 'CNF' ? `${one.currentCoachId}, ${one.currentBerthNo}` : one.currentStatus,
        ]),
      ];
      const FinalResponse = bankFile(`Ticket_${ticket.pnrNumber}`, { title: 'E-ticket', rows });
      return { ...done, ERSTicket: { FinalResponse } };
    },
  ),
  IrctcPNREnquiry: answers(bank.fetchPnrStatus, ({ PNREnquiryReq: { PNRNumber } }, phone) =>
    PNRNumber.startsWith('0')
      ? refused('No ticket was found for this PNR.')
      : { ...done, ...statusOf(PNRNumber, phone) },
  ),
};
