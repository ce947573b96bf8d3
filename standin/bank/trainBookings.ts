/*
 * Keeps the train tickets of each phone from the offer to the refund. An offer stores a journey
 * with its fare under a new number; by this number its price is asked, and after the payment it is
 * issued as a booking. The offer must therefore exist before the other two steps. A refund marks
 * travellers of a booking as cancelled and notes what they get back. The bookings a phone starts
 * with are written by the same code as new ones.
 */
import type { Journey, VerifiedFare } from '../../src/bank/trains.ts';
import type { BookingRecord, Refunds, TicketPassenger, TicketRecord } from '../../src/bank/trainTickets.ts';
import { parseDate, writeDate } from '../../src/runtime/formats/dates.ts';
import { hundredths, plainAmount } from '../../src/shell/amounts/moneySums.ts';
import { inDays } from './days.ts';
import { verifyFare } from './fares.ts';
import { type Phone, perPhone } from './phone.ts';
import { stopsOf, trainsBetween } from './timetable.ts';

/* The customer's train tickets: offered with their fare, paid, issued and cancelled. */

export const done = { status: 'success', statusCode: '0' };
/** Comes instead of the reply of any service. */
export const refused = (errorMessage: string) =>
  ({ status: 'success', statusCode: '1', errorCode: 'VYL-ACTIONS-INFO', errorMessage }) as never;

/** What the bank charges for a booking, in rupees. */
export const serviceCharge = '10.00';

interface Offer {
  id: string;
  journey: Journey;
  fare: VerifiedFare;
}

/**
 * One ticket in two shapes, each with its own field names. What concerns both, such as a full
 * cancellation, has to be written to both.
 */
interface Booking {
  record: BookingRecord;
  ticket: TicketRecord;
}

/**
 * Drops the time, so that dates are compared by day.
 */
const startOfDay = (date: Date) => new Date(date.getFullYear(), date.getMonth(), date.getDate());

const text = (date: Date) => writeDate(date, 'dd-MMM-yyyy');

/**
 * Shared by all phones, so two offers don't get the same number while the program runs. It starts
 * above the numbers of the earlier bookings, and the first offer is QZR4101.
 */
let transactions = 4100;

/** Keeps a journey with its fare. Returns the number under which it can be paid. */
export function offerTicket(phone: Phone, journey: Journey, fare: VerifiedFare): string {
  transactions += 1;
  const id = `QZR${transactions}`;
  railwayOf(phone).offers.push({ id, journey, fare });
  return id;
}

/**
 * Adds in hundredths, which avoids the rounding errors of fractions: 512.35 and the charge make
 * 51,235 + 1,000 = 52,235.
 */
const withCharge = (fare: VerifiedFare): string =>
  plainAmount(hundredths(fare.totalCollectibleAmount) + hundredths(serviceCharge));

/** What an offered ticket costs. */
export const priceOf = (phone: Phone, id: string): string =>
  withCharge(railwayOf(phone).offers.find((offer) => offer.id === id)!.fare);

/**
 * A class that is missing here, such as 1A or 3E, gets the coach H1.
 */
const coaches: Record<string, string> = { SL: 'S4', CC: 'C2', '2S': 'D3', EC: 'E1', '3A': 'B1', '2A': 'A1' };

/**
 * The place counts from 0 in the order of the journey's passengers. The third traveller, place 2,
 * has serial number 3 and berth 35.
 */
function seatFor(
  trainClass: string,
  { passengerName, ...one }: Journey['PassengerDetails'][number],
  place: number,
) {
  // Applies to travellers without a wish, whose choice is "NP". The pattern matches CC, EC and 2S,
  // which get "WS"; the sleeping classes get "LB".
  const anyBerth = /C|2S/.test(trainClass) ? 'WS' : 'LB';
  const seat: TicketPassenger = {
    passengerSerialNumber: String(place + 1),
    passengerName,
    passengerAge: one.passengerAge,
    passengerGender: one.passengerGender,
    passengerFoodChoice: one.passengerFoodChoice,
    bookingStatus: 'CNF',
    currentStatus: 'CNF',
    currentCoachId: coaches[trainClass] ?? 'H1',
    currentBerthNo: String(33 + place),
    currentBerthCode: one.passengerBerthChoice === 'NP' ? anyBerth : one.passengerBerthChoice,
  };
  return seat;
}

/**
 * The sum isn't among these, because it is worked out from the offer's fare.
 */
interface Paid {
  account: string;
  reference: string;
  paidOn: string;
}

/** The ticket of an offer that has been paid. */
function writeTicket({ id, journey, fare }: Offer, { account, reference, paidOn }: Paid): Booking {
  // The journey must name one of the timetable's trains, as nothing here handles a missing one.
  const train = trainsBetween(journey.FromStation, journey.ToStation).find(
    ({ trainNumber }) => trainNumber === journey.TrainNumber,
  )!;
  // The boarding station has to be among the stops that the timetable gives from the first
  // station, otherwise this throws. The time on the ticket is that of the boarding station.
  const { departureTime } = stopsOf(journey.TrainNumber, journey.FromStation).find(
    ({ stationCode }) => stationCode === journey.BoardingStation,
  )!;
  // Cuts off the three letters before the number. QZR4031 gives 4031, and from it the PNR
  // 4200004031 and the reservation 100004031.
  const number = Number(id.slice(3));
  const pnr = String(4_200_000_000 + number);
  const reservationId = `10000${number}`;
  const arrival = parseDate(journey.JourneyDate, 'dd-MMM-yyyy')!;
  // Both times have two digits for the hour, so they can be compared as text. An arrival at 04:15
  // after a departure at 21:30 falls on the next day. This is enough as long as no train takes 24
  // hours.
  if (train.arrivalTime < train.departureTime) arrival.setDate(arrival.getDate() + 1);
  // Travellers under 12 count as children, and all others as adults.
  const children = journey.PassengerDetails.filter(({ passengerAge }) => Number(passengerAge) < 12).length;
  // The deducted amount is the total fare plus the bank's charge. UPCOMING is compared with the
  // start of today, so a journey that ends today still counts as upcoming. It is set once, when
  // the ticket is written.
  const record: BookingRecord = {
    CLIENTTRANSID: id,
    IRCTCUSERID: journey.UserID,
    RESERVATIONID: reservationId,
    PNRNUMBER: pnr,
    TRAIN_NUMBER: train.trainNumber,
    TRAIN_NAME: train.trainName,
    SOURCE: journey.FromStation,
    DESTINATION: journey.ToStation,
    QUOTA: journey.Quota,
    BOOKINGDATE: paidOn,
    JOURNEYDATE: journey.JourneyDate,
    BOARDINGDATE: journey.JourneyDate,
    BOARDINGTIME: `${departureTime}:00`,
    DESTINATIONDATE: text(arrival),
    DESTINATIONTIME: `${train.arrivalTime}:00`,
    DEBITACCOUNTNUM: account,
    DEDUCTEDAMT: withCharge(fare),
    AGENTSERVICECHRG: serviceCharge,
    WPSERVICECHARGE: fare.wpServiceCharge,
    WPSERVICETAX: fare.wpServiceTax,
    TOTALAMOUNT: fare.totalCollectibleAmount,
    UPCOMING: arrival < startOfDay(new Date()) ? 'N' : 'Y',
    TransferReferenceNum: reference,
    EticketMsg: `The e-ticket has been sent to:${journey.EmailID}`,
  };
  // The passengers stay in the order of the journey, because a refund picks them by position.
  // Without a GST number the details are an empty text instead of an object.
  const ticket: TicketRecord = {
    requestedClientTransactionId: id,
    reservationId,
    pnrNumber: pnr,
    trainName: train.trainName,
    trainNumber: train.trainNumber,
    journeyClass: journey.Class,
    journeyQuota: journey.Quota,
    boardingStn: journey.BoardingStation,
    destStn: journey.ToStation,
    departureTime,
    arrivalTime: train.arrivalTime,
    numberOfAdults: String(journey.PassengerDetails.length - children),
    numberOfChilds: String(children),
    reservationStatus: 'Booked',
    gStatus: 'Confirmed',
    totalFare: fare.totalFare,
    wpServiceCharge: fare.wpServiceCharge,
    wpServiceTax: fare.wpServiceTax,
    travelInsuranceCharge: fare.travelInsuranceCharge,
    travelInsuranceServiceTax: fare.travelInsuranceServiceTax,
    gstDetailsDTO: journey.GSTDetails.gstIn ? journey.GSTDetails : '',
    psgnDtlList: journey.PassengerDetails.map((one, place) => seatFor(journey.Class, one, place)),
  };
  return { record, ticket };
}

type Traveller = [name: string, gender: string, age: string, status: string];

/** A booking from before the demo. The status of a traveller may have a number: "WL/12". */
function earlier(
  id: number,
  [bookedIn, travelsIn]: [number, number],
  [TrainNumber, Class, FromStation, ToStation]: string[],
  travellers: Traveller[],
  GSTDetails = {},
): Booking {
  // The dates are counted from today, so these tickets keep their distance from it: [-6, 12] is
  // booked six days ago for a journey in twelve days.
  const journey: Journey = {
    TrainNumber,
    JourneyDate: inDays(travelsIn),
    FromStation,
    ToStation,
    BoardingStation: FromStation,
    Class,
    Quota: 'GN',
    UserID: 'asharao88',
    MobileNumber: '9845012345',
    EmailID: 'asha.rao@example.com',
    CoachNumber: '',
    ReservationChoice: '99',
    PassengerDetails: travellers.map(([passengerName, passengerGender, passengerAge]) => ({
      passengerName,
      passengerNickName: '',
      passengerGender,
      passengerAge,
      passengerNationality: 'IN',
      passengerNationalityDesc: 'India',
      passengerBerthChoice: 'NP',
      passengerCardType: '',
      passengerCardNumber: '',
      passengerDOB: '',
      passengerFoodChoice: '',
    })),
    InfantDetails: [],
    GSTDetails,
  };
  const booking = writeTicket(
    { id: `QZR${id}`, journey, fare: verifyFare(journey, 45) },
    { account: '50100012345678', reference: `TR${id}77`, paidOn: inDays(bookedIn) },
  );
  // The ticket was written with everybody confirmed, so the real status is put over it by
  // position.
  for (const [index, [, , , status]] of travellers.entries()) {
    // "WL/12" gives the status WL and the number 12, while "CNF" gives no number.
    const [currentStatus, number] = status.split('/');
    const seat = booking.ticket.psgnDtlList![index];
    // Object.assign skips an undefined source, so a status without a number leaves the berth as it
    // was. With "WL/12" the berth 35 of the third traveller becomes 12.
    Object.assign(
      seat,
      { bookingStatus: currentStatus, currentStatus },
      number && { currentBerthNo: number },
    );
  }
  return booking;
}

/**
 * Every list here has its newest entry in front, except the offers, which are added at the end.
 * The bookings are changed in place by refunds, so they are made inside the function and not
 * shared as constants.
 */
export const railwayOf = perPhone(() => ({
  cancellations: [] as { record: BookingRecord; refund: Refunds }[],
  offers: [] as Offer[],
  bookings: [
    earlier(
      4031,
      [-6, 12],
      ['16022', 'SL', 'SBC', 'MAS'],
      [
        ['Asha Rao', 'F', '38', 'CNF'],
        ['Lakshmi Rao', 'F', '61', 'CNF'],
        ['Ravi Menon', 'M', '41', 'WL/12'],
      ],
    ),
    earlier(4018, [-30, -9], ['12640', 'CC', 'SBC', 'MYS'], [['Asha Rao', 'F', '38', 'CNF']], {
      gstIn: '29ABCDE1234F1Z5',
      nameOnGst: 'Rao Textiles',
      flat: '4 MG Road',
      city: 'BENGALURU',
      state: 'KARNATAKA',
      pin: '560001',
    }),
    earlier(
      3977,
      [-80, -61],
      ['12658', '3A', 'MAS', 'SBC'],
      [
        ['Asha Rao', 'F', '38', 'CNF'],
        ['Kiran Rao', 'M', '9', 'CNF'],
      ],
    ),
  ],
}));

/** Issues the ticket for an offer that has been paid. */
export function issue(phone: Phone, id: string, account: string, reference: string): Booking {
  const { offers, bookings } = railwayOf(phone);
  // The id must be that of an offer made to the same phone.
  const booking = writeTicket(offers.find((offer) => offer.id === id)!, {
    account,
    reference,
    paidOn: inDays(0),
  });
  bookings.unshift(booking);
  return booking;
}

/**
 * The id is the one that the offer had. An unknown id gives undefined, which the caller has to
 * handle.
 */
export const findBooking = (phone: Phone, id: string): Booking | undefined =>
  railwayOf(phone).bookings.find(({ record }) => record.CLIENTTRANSID === id);

/** Takes passengers off a ticket, for a cancellation or a claim. Returns the refund. */
export function refund(phone: Phone, { record, ticket }: Booking, token: string) {
  // The token has a letter for each passenger, in the order of the ticket: "NYN" takes off the
  // second. Anyone cancelled before is passed over, so nobody is refunded twice.
  const { cancellations } = railwayOf(phone);
  const passengers = ticket.psgnDtlList!;
  const leaving = passengers.filter(
    ({ currentStatus }, index) => token[index] === 'Y' && currentStatus !== 'CAN',
  );
  // Divides by all passengers, including those already cancelled, so a share stays the same from
  // one cancellation to the next. It is rounded down: 1,000.00 for three people gives 333.33 each.
  const each = Math.floor(hundredths(ticket.totalFare) / passengers.length);
  // At most 60.00 for each person, and not more than the share, so a refund can't fall below zero.
  // A share of 333.33 returns 273.33; a share of 45.00 returns nothing.
  const deducted = Math.min(each, 60_00);
  // Joins the last five digits of the PNR and a count over all of the phone's cancellations. The
  // first one, for the PNR 4200004031, is CN040311.
  const cancellationId = `CN${ticket.pnrNumber.slice(-5)}${cancellations.length + 1}`;
  // Has to come after the selection above, which skips cancelled passengers, and before the test
  // below, which needs the new status.
  for (const one of leaving) one.currentStatus = 'CAN';
  // Looks at the whole ticket, so it also becomes true when the last passengers leave in a later
  // cancellation.
  const isWhole = passengers.every(({ currentStatus }) => currentStatus === 'CAN');
  if (isWhole) Object.assign(record, { CANCELLED: 'Y' });
  if (isWhole) Object.assign(ticket, { reservationStatus: 'Cancelled', gStatus: 'Cancelled' });
  // Used for one person in each line of the list and for everybody leaving in the totals, so the
  // lines add up to the total.
  const amountsOf = (people: number) => ({
    amountCollected: plainAmount(people * each),
    cashDeducted: plainAmount(people * deducted),
    refundAmount: plainAmount(people * (each - deducted)),
  });
  // The record is copied, so the number and date of this cancellation don't end up on the booking
  // itself. The copy is made after the CANCELLED mark has been set and therefore includes it.
  cancellations.unshift({
    record: { ...record, CANCELLATIONID: cancellationId, CANCELDATE: inDays(0) },
    refund: {
      totalAmount: amountsOf(leaving.length).refundAmount,
      canList: leaving.map(({ passengerName }) => ({
        name: passengerName,
        cancellationId,
        gstChargeDTO: { cancelInvoiceNo: `INV${cancellationId.slice(2)}` },
        ...amountsOf(1),
        currentStatus: 'CAN',
        cancelledDate: new Date().toISOString(),
      })),
    },
  });
  return { pnrNo: ticket.pnrNumber, cancellationId, ...amountsOf(leaving.length) };
}
