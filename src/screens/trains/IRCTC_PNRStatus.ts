/*
 * Looks up a train ticket by its PNR and paints it. checkStatus validates the typed number, asks
 * the bank, remembers the transaction ID, paints the ticket and then shows its view, so the view
 * is filled before it appears. The transaction ID is the one piece of state here: checkStatus
 * writes it and the download reads it, so a download belongs to the PNR that was answered last.
 */
import { fetchFoundTicketFile, fetchPnrStatus, type PnrStatus } from '../../bank/trainTickets.ts';
import { orDash } from '../../kit/rows/rows.ts';
import { defineViews } from '../../kit/views/views.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { rupees } from '../../shell/amounts/amountTexts.ts';
import { tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { downloadTicket } from './shared/eTicket.ts';
import { quotaName } from './shared/records.ts';
import { stationText } from './shared/stations.ts';
import { clockTime, fareRows, paintTicket, shownTraveller } from './shared/ticket.ts';

const views = defineViews({ entry: {}, ticket: { back: 'entry' } }, { always: true });
export const backPressed = views.back;

/**
 * Judges by length alone: 0 characters asks for a number, 1 to 9 for a valid one, and 10 pass. The
 * message is awaited before false is returned.
 */
async function validateSubmit(): Promise<boolean> {
  const { length } = typedIn('Enter_PNRNo');
  if (length === 10) return true;
  await tell(
    'PLQ-INFORMATION',
    length === 0 ? 'Please Enter PNR Number to Proceed' : 'Please Enter valid PNR Number',
  );
  return false;
}

/** Belongs to the ticket on show, if it was booked with this app. */
let transactionId: string | undefined;

async function checkStatus(): Promise<void> {
  if (!(await validateSubmit())) return;
  const request = { PNREnquiryReq: { PNRNumber: typedIn('Enter_PNRNo') } };
  const reply = await callBank(fetchPnrStatus, request);
  // Without a reply the earlier ticket, its transaction ID and the current view all stay as they
  // are.
  if (!reply) return;
  // Set on each reply, even to undefined when there are no booking details. Otherwise the download
  // would still fetch the ticket of the PNR asked before.
  transactionId = reply.Response.BookingDetails?.CLIENTTRANSID;
  paint(reply);
  views.show('ticket');
}

/**
 * Combines three parts of the reply: the status of the PNR, the ticket and the booking record. The
 * last two may be absent; an empty object then takes their place, so that their fields read as
 * undefined instead of throwing.
 */
function paint({ Response: status, TicketDetails }: PnrStatus): void {
  const ticket = TicketDetails?.Response ?? {};
  const booking = status.BookingDetails ?? {};
  const { sourceStation } = status;
  // An empty text counts as missing too, hence || and not ??. The boarding point then equals the
  // source station, and the row "Ticket from" drops out.
  const boardingPoint = status.boardingPoint || sourceStation;
  // The spread comes first so that the amounts named below it win over fields of the same name in
  // the ticket. They win even when they are undefined.
  const charges = {
    ...ticket,
    totalFare: status.bookingFare,
    wpServiceCharge: booking.WPSERVICECHARGE,
    wpServiceTax: booking.WPSERVICETAX,
    ticketAmount: booking.TOTALAMOUNT,
  };
  paintTicket({
    journey: {
      trainName: status.trainName,
      trainNumber: `(${status.trainNumber})`,
      departureTime: clockTime(booking.BOARDINGTIME),
      fromDate: booking.BOARDINGDATE,
      // The time is that of the station where the passengers get on.
      from: stationText(boardingPoint),
      arrivalTime: clockTime(booking.DESTINATIONTIME),
      toDate: booking.DESTINATIONDATE,
      to: stationText(status.destinationStation),
    },
    rows: [
      ['PNR', status.pnrNumber],
      ['Chart', status.chartStatus],
      ['Class', status.journeyClass],
      ['Quota', booking.QUOTA && quotaName(booking.QUOTA)],
      sourceStation !== boardingPoint && ['Ticket from', stationText(sourceStation)],
      ['Boarding at', stationText(boardingPoint)],
    ],
    passengers: (ticket.psgnDtlList ?? []).map((one) => {
      // Takes the name out of the row to put it back behind the serial number: number 2 with the
      // name "A" becomes "2) A".
      const { passengerName, ...row } = shownTraveller(one);
      return { ...row, passengerName: `${orDash(one.passengerSerialNumber)}) ${passengerName}` };
    }),
    fare: [
      ...fareRows(charges, booking.AGENTSERVICECHRG),
      ['Amount paid', rupees(booking.DEDUCTEDAMT), { total: true }],
    ],
    details: [
      ['Journey date', momentText(booking.JOURNEYDATE)],
      ['Booked on', momentText(booking.BOOKINGDATE)],
      ['Paid from', booking.DEBITACCOUNTNUM],
      ['Transaction ID', booking.CLIENTTRANSID],
    ],
    gst: ticket.gstDetailsDTO,
  });
}

export const IRCTC_PNRStatus = {
  validateSubmit,
  checkStatus,
  // The arrow function reads transactionId at the tap. Passing its value when this object is built
  // would fix it at undefined.
  downloadERSTicket: () => downloadTicket(transactionId, fetchFoundTicketFile),
};
