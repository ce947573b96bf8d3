/*
 * Builds the content of a train ticket and paints it into the page. A fetched ticket record,
 * joined with its entry in the list of bookings where there is one, becomes a single object of
 * journey, travellers, rows and fare. The painter spreads such an object over the lists of the
 * page and doesn't care where it came from, so a journey that isn't booked yet can be shown with
 * the same parts.
 */
import type { GstDetails } from '../../../bank/trains.ts';
import {
  type BookingRecord,
  fetchTicket,
  type TicketPassenger,
  type TicketRecord,
} from '../../../bank/trainTickets.ts';
import { fillList } from '../../../kit/list/list.ts';
import { orDash, paintRows, type Row } from '../../../kit/rows/rows.ts';
import { momentText } from '../../../runtime/formats/days.ts';
import { showIf } from '../../../runtime/page/visibility.ts';
import { rupees } from '../../../shell/amounts/amountTexts.ts';
import { hundredths, plainAmount } from '../../../shell/amounts/moneySums.ts';
import { callBank } from '../../../shell/requests/callBank.ts';
import { foodName, genderName, quotaName, seatOf } from './records.ts';
import { stationText } from './stations.ts';
import type { ShownTrain } from './trains.ts';
import { described } from './travellers.ts';

/** What a `Ticket` of the page shows. */
interface TicketParts {
  journey: ShownTrain;
  /** What matters most. */
  rows: Row[];
  /** Before the booking, they have no seats. */
  passengers: Partial<ShownTraveller>[];
  fare: Row[];
  details?: Row[];
  gst?: Partial<GstDetails> | '';
}

export function paintTicket({ journey, rows, passengers, fare, details = [], gst }: TicketParts): void {
  fillList('ticketFace', [journey]);
  fillList('passenger_det', passengers);
  paintRows('ticketRows', rows);
  paintRows('ticketFare', fare);
  // Only the length counts: a list whose rows are all `false` would still show the box.
  showIf(details.length > 0, 'ticketDetailsBox');
  paintRows('ticketDetails', details);
  // Without `|| {}`, a missing `gst` would throw here. With it, all six fields are undefined, and
  // the missing GST number hides the block.
  const { gstIn, nameOnGst, flat, city, state, pin } = gst || {};
  showIf(Boolean(gstIn), 'GST_Row_main_div');
  paintRows('ticketGst', [
    ['GST number', gstIn],
    ['Company', nameOnGst],
    ['Address', flat],
    ['City', city],
    ['State', state],
    ['PIN code', pin],
  ]);
}

/** The sum of the amounts. Missing ones count as zero. */
export function sumOf(...amounts: unknown[]): string {
  // `|| 0` matters: a single NaN among the hundredths would otherwise make the whole sum NaN.
  return plainAmount(amounts.reduce<number>((sum, amount) => sum + (hundredths(amount) || 0), 0));
}

interface Charges {
  totalFare: string;
  wpServiceCharge?: string;
  wpServiceTax?: string;
  travelInsuranceCharge?: string;
  travelInsuranceServiceTax?: string;
  /** The sum of these. */
  ticketAmount?: string;
}

/**
 * Needs a charge above zero. NaN or undefined compares as false, so a charge without a readable
 * amount counts as no insurance.
 */
export const isInsured = ({ travelInsuranceCharge }: Pick<Charges, 'travelInsuranceCharge'>): boolean =>
  hundredths(travelInsuranceCharge) > 0;

/**
 * `baseFare` is for callers that have it: the review before payment passes it, `ticketParts`
 * doesn't, and then the row drops out.
 */
export function fareRows(charges: Charges, bankCharge: unknown, baseFare?: string): Row[] {
  const { totalFare, wpServiceCharge, wpServiceTax, travelInsuranceCharge, travelInsuranceServiceTax } =
    charges;
  const isWithInsurance = isInsured(charges);
  // Rows that don't apply stay in place as `false`, so the order is fixed. A charge and its tax
  // appear as one sum, such as 10.00 and 1.80 as 11.80. If both parts of the convenience fee are
  // missing, its text is empty rather than a zero amount.
  return [
    ['Ticket fare', rupees(totalFare)],
    baseFare !== undefined && ['Base fare included', rupees(baseFare)],
    [
      isWithInsurance ? 'Convenience Fee (Incl.GST)' : 'Convenience Fee',
      wpServiceCharge || wpServiceTax ? rupees(sumOf(wpServiceCharge, wpServiceTax)) : '',
    ],
    isWithInsurance && ['Travel insurance', rupees(sumOf(travelInsuranceCharge, travelInsuranceServiceTax))],
    charges.ticketAmount !== undefined && ['Ticket amount', rupees(charges.ticketAmount)],
    ["Bank's service charge", rupees(bankCharge)],
  ];
}

/** Hours and minutes of a time that may have seconds. */
export const clockTime = (time?: string | null): string => (time ?? '').split(':').slice(0, 2).join(':');

/** A passenger on a ticket. */
export type ShownTraveller = ReturnType<typeof shownTraveller>;

/**
 * Takes the seat from `seatOf` and folds the other facts into one line, where absent ones drop
 * out. The booking status is mentioned only if it has changed since: booked as "WL" and now "CNF"
 * adds "booked as WL".
 */
export function shownTraveller(passenger: TicketPassenger) {
  const { passengerAge, passengerGender, passengerFoodChoice, bookingStatus, currentStatus, name } =
    passenger;
  const { status, seat } = seatOf(passenger);
  // `foodName` gives "-" for a missing or unknown code, and the line below takes that dash as the
  // sign to leave food out.
  const food = foodName(passengerFoodChoice);
  return {
    passengerName: orDash(passenger.passengerName),
    about: described(
      passengerAge ? `${passengerAge} yrs` : '-',
      passengerGender && genderName(passengerGender),
      food !== '-' && food,
      name && `with ${name}`,
      bookingStatus && bookingStatus !== currentStatus && `booked as ${bookingStatus}`,
    ),
    currentStatus: status,
    // Only one of them has a text, in its own colour.
    seated: status === 'CNF' ? status : '',
    cancelled: status === 'CAN' ? status : '',
    waiting: status === 'CNF' || status === 'CAN' ? '' : status,
    // If passengers can be ticked, none is at first.
    isChosen: 'n',
    seat,
  };
}

/** Fetches the ticket of a booking. Returns undefined after telling the customer why there is none. */
export async function findTicket(agentTxnId: string): Promise<TicketRecord | undefined> {
  return (await callBank(fetchTicket, { BookingDetailsEnqReq: { agentTxnId } }))?.Response;
}

export function bookingOf(
  { requestedClientTransactionId }: TicketRecord,
  bookings: BookingRecord[] = [],
): BookingRecord | undefined {
  // The transaction ID joins the two records, and the first match wins. Undefined is a valid
  // result: `ticketParts` then leaves the values that only the booking has undefined.
  return bookings.find(({ CLIENTTRANSID }) => CLIENTTRANSID === requestedClientTransactionId);
}

/** A ticket, with the details that only the list of bookings has. */
export function ticketParts(
  ticket: TicketRecord,
  booking?: BookingRecord,
  quota = quotaName(ticket.journeyQuota),
): TicketParts {
  // `Number` makes the counts comparable: "1" gives "1 Adult" and "2" gives "2 Adults". A missing
  // count becomes NaN, which fails `> 0`, so its part becomes `false` and is filtered out of the
  // text.
  const [adults, children] = [ticket.numberOfAdults, ticket.numberOfChilds].map(Number);
  const party = [
    adults > 0 && `${adults} ${adults === 1 ? 'Adult' : 'Adults'}`,
    children > 0 && `${children} ${children === 1 ? 'Child' : 'Children'}`,
  ];
  return {
    journey: {
      trainName: ticket.trainName,
      trainNumber: `(${ticket.trainNumber})`,
      departureTime: clockTime(ticket.departureTime),
      fromDate: booking?.BOARDINGDATE,
      from: stationText(ticket.boardingStn),
      timeDuration: ticket.gStatus,
      arrivalTime: clockTime(ticket.arrivalTime),
      toDate: booking?.DESTINATIONDATE,
      to: stationText(ticket.destStn),
    },
    rows: [
      ['PNR', ticket.pnrNumber],
      ['Status', ticket.reservationStatus],
      ['Class', ticket.journeyClass],
      ['Quota', quota],
    ],
    passengers: (ticket.psgnDtlList ?? []).map(shownTraveller),
    fare: [
      ...fareRows(ticket, booking?.AGENTSERVICECHRG),
      ['Amount paid', rupees(booking?.DEDUCTEDAMT), { total: true }],
    ],
    details: [
      ['Passengers', party.filter(Boolean).join(', ')],
      ['Journey date', momentText(booking?.JOURNEYDATE)],
      ['Booked on', momentText(booking?.BOOKINGDATE)],
      ['Paid from', booking?.DEBITACCOUNTNUM],
      ['Transaction ID', ticket.requestedClientTransactionId],
      ['Reservation ID', ticket.reservationId],
    ],
    gst: ticket.gstDetailsDTO,
  };
}
