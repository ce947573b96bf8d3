/*
 * Fills and reads the details of a train booking: the journey, the contact, the coach and the GST
 * invoice. Painting takes its data from the shared record of railway() and from the globals
 * SelectTrainDetails and trainFareCick. A new boarding point is written back to SelectTrainDetails
 * and painted again. The two validators work the other way, from the page to a record that they
 * return without storing it. A tick box must be set before showCoach or showGst runs, since both
 * read it to decide what is visible.
 */
import { fetchBoardingStations, type GstDetails } from '../../bank/trains.ts';
import { fillField, fillSelect, isTicked, tick } from '../../kit/field/values.ts';
import { fillList } from '../../kit/list/list.ts';
import { pick } from '../../kit/picker/picker.ts';
import { paintRows } from '../../kit/rows/rows.ts';
import { readFields } from '../../kit/rules/rules.ts';
import { openSheet } from '../../kit/sheet/sheet.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { setText } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { rupees } from '../../shell/amounts/amountTexts.ts';
import { hundredths } from '../../shell/amounts/moneySums.ts';
import { mobileNumber } from '../../shell/formats/mobileNumber.ts';
import { tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { views } from './searchViews.ts';
import { boardingDay } from './shared/journeyDays.ts';
import { defineRailwayPin } from './shared/pinCodes.ts';
import { optionsOf } from './shared/records.ts';
import { type BookingDetails, type ChosenTrain, railway } from './shared/state.ts';
import { stationText } from './shared/stations.ts';
import { placesOf, trainFace, trainsFound } from './shared/trains.ts';
import { closeDays } from './trainList.ts';

/** A booking begins on the day that was tapped. An invoice depends on neither the train nor the quota, and stays. */
export function openDetails(): void {
  paintJourney();
  // Puts back the stored contact and coach, so anything typed there but not yet stored is lost
  // when another day is tapped.
  fillContact();
  closeDays();
  views.show('details');
}

/** Starts with what the customer entered for this booking, or else with what the railway has on record. */
export function fillDetails(): void {
  const { BookingContact: contact, GSTDetails: gst = {}, ReservationChoice } = railway();
  fillContact();
  // The options have to be in place before the next line can select one of them.
  fillSelect('Disposition_type', optionsOf(ReservationChoice));
  fillField('Disposition_type', contact?.ReservationChoice);
  // The GST number decides: the empty record stored for a booking without an invoice leaves the
  // box unticked, and showGst then hides the block.
  tick('Gstin_toggle_option_1', Boolean(gst.gstIn));
  showGst(gst);
}

function fillContact(): void {
  const { BookingContact: contact, TrainBetStations: known } = railway();
  // Uses || so that an empty stored number also gives way to the one on record; with neither,
  // mobileNumber gets an empty text.
  fillField('Enter_PhoneNumber', mobileNumber(contact?.MobileNumber || known?.MobileNumber || ''));
  fillField('Enter_Email', contact?.EmailID || known?.EmailID);
  // Ticked first, because showCoach reads the box to show or hide the field.
  tick('CoachOption', Boolean(contact?.CoachNumber));
  showCoach(contact?.CoachNumber);
}

export function paintJourney(): void {
  // Needs a chosen train here, and a chosen class and day in trainFareCick below.
  const { TrainNo, FormStationCode, ToStationCode, TrainDepatureTime, BoardingStationCode, BoardingDate } =
    SelectTrainDetails;
  const { lClass, lDate, lStatus } = trainFareCick;
  fillList(
    'journey_face',
    trainsFound()
      // A train that stops at two stations of a city is found twice.
      .filter(
        (train) =>
          train.trainNumber === TrainNo &&
          train.fromStnCodeDet === FormStationCode &&
          train.toStnCodeDet === ToStationCode,
      )
      .map(trainFace),
  );
  // A missing departure time is filtered out, so the row reads "Station" instead of "Station, ".
  // The boarding date has a row only if it differs from the date of the journey, as when the train
  // reaches the later station after midnight.
  paintRows('journey_rows', [
    ['Date', momentText(lDate)],
    ['Class', lClass],
    ['Availability', placesOf(lStatus).text],
    ['Boarding at', [stationText(BoardingStationCode), TrainDepatureTime].filter(Boolean).join(', ')],
    BoardingDate !== lDate && ['Boarding on', momentText(BoardingDate)],
  ]);
  setText('journey_fare', rupees(railway().TrainAvailStatus?.totalFare));
}

/** The customer may get on at a later station. */
export async function getBoardingStationDetails(): Promise<void> {
  const { FormStationCode, ToStationCode, TrainNo, TrainName, JourneyData, Class, firstDeparture } =
    SelectTrainDetails as ChosenTrain;
  const train = { TrainNumber: TrainNo, JourneyDate: JourneyData };
  // One call carries two enquiries: the stations where the customer may board, and the schedule,
  // which supplies the departure times and the order of the stops.
  const reply = await callBank(fetchBoardingStations, {
    BoardingStationEnquiryReq: { FromStation: FormStationCode, ToStation: ToStationCode, ...train, Class },
    TrainScheduleEnquiry: { ...train, StartingStation: FormStationCode },
  });
  if (!reply) return;
  if (!reply.Response) {
    // A reply can arrive without its main part. The customer is told, and the boarding point stays
    // as it was.
    await tell('QZR-LOGIN-TECH');
    return;
  }
  const route = reply.stationList ?? [];
  // Gives -1 for a station that the schedule lacks; route[-1] is then undefined, and the time
  // falls back to first.
  const placeOf = (code: string) => route.findIndex(({ stationCode }) => stationCode === code);
  const stops = (reply.Response.boardingStationList ?? []).map(({ stnNameCode }) => {
    // Splits the joined text: "AGRA CANTT - AGC" gives the name "AGRA CANTT" and the code "AGC".
    // Without a hyphen the code is empty.
    const [name, code = ''] = stnNameCode.split('-').map((part) => part.trim());
    // The departure known from the search holds for the station where the ticket starts. For any
    // other station a missing time stays empty.
    const first = code === FormStationCode ? firstDeparture : '';
    return { name, code, time: route[placeOf(code)]?.departureTime || first };
  });
  const stop = await pick({
    title: 'Change Boarding Point',
    from: stops,
    show: ({ name, code, time }) => ({
      title: `${name} (${code})`,
      detail: time ? `Departs at ${time}` : `${TrainNo} - ${TrainName}`,
    }),
  });
  // Nothing chosen, so the boarding point, its time and its date stay together as they were.
  if (!stop) return;
  // The stations after the start, up to and including the chosen one. On a route A, B, C, D, from
  // B to D gives slice(2, 4), which is C and D; choosing B itself gives slice(2, 2), which is
  // empty.
  const passed = route.slice(placeOf(FormStationCode) + 1, placeOf(stop.code) + 1);
  SelectTrainDetails.BoardingStationCode = stop.code;
  // Empty if the railway doesn't name it: customers must not rely on that of another station.
  SelectTrainDetails.TrainDepatureTime = stop.time;
  // Worked out from the start of the journey each time, not from the last BoardingDate, so that
  // changing the station twice doesn't add the days up.
  SelectTrainDetails.BoardingDate = boardingDay(JourneyData, firstDeparture, passed);
  paintJourney();
}

export function FareDetailToggle(): void {
  const fare = railway().TrainAvailStatus;
  // Without a fare the sheet stays closed.
  if (!fare) return;
  // Leaves out a charge that is missing, empty or exactly "0" by giving false instead of a row.
  const part = (label: string, amount = '') =>
    amount !== '' && amount !== '0' && ([label, rupees(amount)] as [string, string]);
  // The base fare and the ticket fare are listed in any case. The service tax is compared as a
  // number, not as text like the charges above it.
  paintRows('fare_rows', [
    ['Base fare', rupees(fare.baseFare)],
    part('Reservation charge', fare.reservationCharge),
    part('Tatkal charge', fare.tatkalFare),
    part('Superfast charge', fare.superfastCharge),
    part('Catering charge', fare.cateringCharge),
    part('Dynamic fare', fare.dynamicFare),
    hundredths(fare.serviceTax) > 0 && ['Service tax', rupees(fare.serviceTax)],
    ['Ticket fare', rupees(fare.totalFare), { total: true }],
  ]);
  openSheet('FareAmount_Details_Gird_main_div');
}

/** Scrolls to the fields that a tick box has shown, if any. */
function bringInSight(id: ElementId): void {
  document.getElementById(id)?.scrollIntoView({ block: 'center', behavior: 'smooth' });
}

/**
 * Without a number it empties the field. The tick box calls it that way, so a coach ID typed
 * before is dropped on unticking and doesn't reach the booking from a hidden field.
 */
function showCoach(number = ''): void {
  fillField('Enter_CoachNo', number);
  showIf(isTicked('CoachOption'), 'Enter_CoachNo');
}

export function CheckboxValidateCoachID(): void {
  // The field has to be visible before the page can scroll to it.
  showCoach();
  bringInSight('Enter_CoachNo');
}

/**
 * One object looks after the PIN code throughout: typed serves the button on the page, fill
 * restores a stored place, and place supplies the state and city when the form is checked.
 */
const pinCode = defineRailwayPin('Enter_Pincode');
export const retrieveStateCity = pinCode.typed;

/**
 * Without an argument it empties the whole block, which is what a change of the tick box does.
 * fillDetails passes the stored invoice instead.
 */
function showGst({ gstIn, nameOnGst, flat, pin, state = '', city = '' }: Partial<GstDetails> = {}): void {
  fillField('Enter_GSTNumber', gstIn);
  fillField('Enter_CompanyName', nameOnGst);
  fillField('Enter_FlatNumber', flat);
  // The state and city go along only with a PIN code, since they mean nothing without one.
  pinCode.fill(pin, pin ? { state, city } : undefined);
  showIf(isTicked('Gstin_toggle_option_1'), 'GST_Details_row_main_div');
}

export function CheckboxValidateGST(): void {
  // Ticking and unticking both start from empty fields, so company details typed earlier are gone
  // after either.
  showGst();
  bringInSight('GST_Details_row_main_div');
}

/** Two digits of the state, the PAN of the company, and three characters of the tax office. */
const isGstNumber = (text: string) => /^\d{2}[A-Z]{5}\d{4}[A-Z][A-Z\d]{3}$/i.test(text);

/** Returns an empty record if the customer wants no GST invoice, and undefined after telling them what is wrong. */
export async function GSTValidation(): Promise<Partial<GstDetails> | undefined> {
  if (!isTicked('Gstin_toggle_option_1')) return {};
  const company = readFields({
    gstIn: ['Enter_GSTNumber', [isGstNumber, 'Please enter a valid GST number.']],
    nameOnGst: ['Enter_CompanyName', [Boolean, 'Please enter the name of the company.']],
    flat: ['Enter_FlatNumber', [Boolean, 'Please enter the address.']],
    pin: ['Enter_Pincode', [QzrPattern.pincode, 'Please enter a valid PIN code.']],
  });
  // The place is asked for once the company's fields have passed. If either is missing, the result
  // is undefined and the caller stops.
  const place = company && (await pinCode.place());
  return place && { ...company, ...place };
}

/** Returns the contact details and wishes, or undefined after telling the customer what is wrong. */
export const validateBookNow = (): BookingDetails | undefined =>
  readFields({
    MobileNumber: [
      'Enter_PhoneNumber',
      [Boolean, 'Please enter mobile number.'],
      [QzrPattern.phone, 'Please enter valid mobile number.'],
    ],
    EmailID: [
      'Enter_Email',
      [Boolean, 'Please enter Email ID.'],
      [QzrPattern.email, 'Please enter valid Email ID.'],
    ],
    CoachNumber: ['Enter_CoachNo', [QzrPattern.alphaNumericNoSpace, 'Please enter a valid coach ID.']],
    ReservationChoice: ['Disposition_type'],
  });
