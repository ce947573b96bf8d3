/*
 * Composes what the customer sees before and after paying for a train booking: the review, which
 * `paintTicket` draws, and the rows of the result. Both take the journey from the global
 * `SelectTrainDetails` and the fare from the shared railway state, so these must still hold this
 * booking when the functions run. In the result, the values of the bank's booking record go before
 * those kept on the way.
 */
import type { Verdict } from '../../bank/service.ts';
import type { BookingRecord } from '../../bank/trainTickets.ts';
import type { Row } from '../../kit/rows/rows.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { rupees } from '../../shell/amounts/amountTexts.ts';
import { arrivalDay } from './shared/journeyDays.ts';
import { type ChosenTrain, railway } from './shared/state.ts';
import { stationText } from './shared/stations.ts';
import { fareRows, isInsured, paintTicket, type ShownTraveller } from './shared/ticket.ts';
import { placesOf, type ShownTrain } from './shared/trains.ts';
import { aboutInfant, aboutPassenger, described } from './shared/travellers.ts';

/** The journey that is being booked. It begins where the customer gets on. */
export function journeyOf(): ShownTrain {
  // The cast relies on a train having been chosen. The global starts as an empty object, so before
  // that every field is undefined.
  const train = SelectTrainDetails as ChosenTrain;
  return {
    trainName: train.TrainName,
    trainNumber: `(${train.TrainNo})`,
    departureTime: train.TrainDepatureTime,
    from: stationText(train.BoardingStationCode),
    // It counts from the first station, so it doesn't fit the departure from another.
    timeDuration: train.BoardingStationCode === train.FormStationCode ? train.TrainDuration : '',
    arrivalTime: train.TrainArrivalTime,
    to: stationText(train.ToStationCode),
    fromDate: train.BoardingDate,
    toDate: arrivalDay(train.JourneyData, train.firstDeparture, train.TrainDuration),
  };
}

/**
 * Reads both global lists at each call, passengers before infants. `forgetBooking` empties them,
 * so rows that name the travellers must be built before it runs.
 */
const travellers = (): Partial<ShownTraveller>[] => [
  ...passenger_details_arr.map((one) => ({ passengerName: one.passengerName, about: aboutPassenger(one) })),
  ...Infant_details_arr.map((one) => ({
    passengerName: one.name,
    about: described('Infant', aboutInfant(one)),
  })),
];

/**
 * Without a verified fare, only the total is left. The total comes from the caller and isn't added
 * up from the rows above it.
 */
export function priceRows(total: string): Row[] {
  const { TrainFundDetails: fare, AgentServiceChrg } = railway();
  return [
    ...(fare ? fareRows(fare, AgentServiceChrg, fare.baseFare) : []),
    ['Amount to pay', rupees(total), { total: true }],
  ];
}

/** Shows the whole booking for a last check before payment. */
export function paintReview(account: string, total: string): void {
  const {
    TrainFundDetails,
    UserIDDetails,
    GSTDetails,
    BookingContact: contact,
    ReservationChoice,
  } = railway();
  // The first day in the reply about the fare. If the list is missing or empty, `day` is
  // undefined, and the availability falls back to the status of the day that was tapped.
  const [day] = TrainFundDetails?.avlDayList ?? [];
  const { FormStationCode, BoardingStationCode } = SelectTrainDetails;
  // `find` gives undefined where no choice matches; `false` is how a list of rows marks one to
  // leave out.
  const wish = ReservationChoice?.find(({ value }) => value === contact?.ReservationChoice) ?? false;
  paintTicket({
    journey: journeyOf(),
    rows: [
      FormStationCode !== BoardingStationCode && ['Ticket from', stationText(FormStationCode)],
      ['Class', trainFareCick.lClass],
      ['Quota', StationDetails.gQuotaDesc],
      // Others may have booked since the customer selected the day.
      ['Availability', placesOf(day?.availablityStatus || trainFareCick.lStatus).text],
      ['IRCTC user ID', UserIDDetails?.userID],
      ['Pay from', account],
    ],
    passengers: travellers(),
    fare: priceRows(total),
    // Much of this was filled in for the customer.
    details: [
      ['E-mail address', contact?.EmailID],
      ['Mobile number', contact?.MobileNumber],
      Boolean(contact?.CoachNumber) && ['Coach ID', contact?.CoachNumber],
      wish && ['Reservation choice', wish.type],
    ],
    gst: GSTDetails,
  });
}

/**
 * Call it while `TrainFundDetails` is held: the name and number come from there alone, with no
 * fallback.
 */
export function trainRow(): Row {
  const { trainName, trainNo } = railway().TrainFundDetails ?? {};
  return ['Train', `${trainName} (${trainNo})`];
}

interface Booked {
  account: string;
  paidOn?: string;
  total: string;
  /**
   * May be missing; the rows then use what the state and the caller know.
   */
  booking?: BookingRecord;
  verdict: Verdict;
}

/**
 * While the verdict is pending, neither PNR nor status is shown, since both would claim an
 * outcome. Any verdict other than "success" and "pending" is shown as failed, and passengers are
 * listed for a success alone.
 */
export function resultRows({ account, paidOn, total, booking, verdict }: Booked): Row[] {
  // The boarding station and journey date come from `TrainDetailSConf`, but the times come through
  // `journeyOf` from `SelectTrainDetails`. Both must describe the same train.
  const { TrainFundDetails: fare, TrainDetailSConf: train, UserIDDetails, clientTransactionId } = railway();
  const journey = journeyOf();
  const isBooked = verdict === 'success';
  // The fallbacks use `||` rather than `??`, so that an empty text in the booking record gives way
  // too.
  return [
    verdict !== 'pending' && ['PNR', isBooked ? booking?.PNRNUMBER : 'Booking Failed'],
    verdict !== 'pending' && [
      'Status',
      isBooked ? 'Booked' : 'Failed',
      { verdict: isBooked ? 'good' : 'bad' },
    ],
    ...(isBooked ? travellers() : []).map(({ passengerName }): Row => ['Passenger', passengerName]),
    trainRow(),
    ['From', stationText(fare?.from)],
    ['To', stationText(fare?.to)],
    train?.BoardingStationCode !== fare?.from && ['Boarding at', stationText(train?.BoardingStationCode)],
    ['Journey date', momentText(booking?.JOURNEYDATE || train?.JourneyData)],
    ['Departure', `${journey.departureTime} on ${momentText(journey.fromDate)}`],
    ['Arrival', `${journey.arrivalTime} on ${momentText(journey.toDate)}`],
    ['Class', fare?.enqClass],
    ['Quota', fare?.quota],
    ['Booking date', momentText(booking?.BOOKINGDATE || paidOn)],
    ['IRCTC user ID', booking?.IRCTCUSERID || UserIDDetails?.userID],
    ['Transaction ID', clientTransactionId],
    isInsured(fare ?? {}) && ['Travel insurance', 'Opted'],
    ['Pay from', booking?.DEBITACCOUNTNUM || account],
    ['Amount', rupees(total), { total: true }],
  ];
}

/** The bank writes "Text:destination". */
export const messageOf = (booking?: BookingRecord): string =>
  (booking?.EticketMsg ?? '').split(':').slice(0, 2).join(' ');
