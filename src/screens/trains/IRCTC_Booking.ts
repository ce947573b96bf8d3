/*
 * Prepares the search for trains and leads to the other railway services. The stations live in the
 * global StationDetails, which the picker, the swap and the first showing write to, and the two
 * fields are always painted from its codes. Once the customer has picked or swapped stations, they
 * count as the customer's own and are no longer replaced. A search first checks the fields, stores
 * date and quota there too, and opens the results only if trains could be fetched.
 */
import { fillField, fillSelect } from '../../kit/field/values.ts';
import { pick } from '../../kit/picker/picker.ts';
import { readFields } from '../../kit/rules/rules.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { leaveTo } from '../../kit/views/wayOut.ts';
import { bankNow } from '../../runtime/formats/bankNow.ts';
import { writeDate } from '../../runtime/formats/dates.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { setText, typedIn } from '../../runtime/page/text.ts';
import { openScreen } from '../../shell/navigation/screens.ts';
import { tell } from '../../shell/question.ts';
import { startRegistration } from './registrationStart.ts';
import { openBookings } from './shared/bookingLists.ts';
import { optionsOf } from './shared/records.ts';
import { searchTrains } from './shared/search.ts';
import { leaveRailway, railway } from './shared/state.ts';
import { findStation, type Station, stations, stationText } from './shared/stations.ts';

type End = 'From' | 'To';

/** Tickets are sold a fixed number of days ahead. In October it is more, for the holidays around the new year. */
function limitDate(): void {
  const today = bankNow();
  const last = new Date(today);
  // Months count from 0, so 9 is October. setDate carries over into later months: 15 October plus
  // 120 days gives 12 February.
  last.setDate(today.getDate() + (today.getMonth() === 9 ? 120 : 60));
  const { Journey_Date: field } = fernlight.data.scrmetadata.elmsmap;
  field.mindate = writeDate(today, 'dd-MMM-yyyy');
  field.maxdate = writeDate(last, 'dd-MMM-yyyy');
}

export const load_IRCTC_Booking = limitDate;

export function IRCTC_Booking_Shown(): void {
  // Keeps stations that the customer has picked or swapped when the screen is shown again.
  if (!StationDetails.isOwn) chooseStations();
  showStations();
  fillSelect('Select_Quota_Type', optionsOf(railway().QuotaList));
  fillField('Journey_Date', bankNow());
}

/** The stations of the customer's last search, or an example. */
function chooseStations(): void {
  const { firstTimeUser, FromStationCode, ToStationCode } = railway().SearchedDetails ?? {};
  // Both codes are needed. With only one of them, the example is used instead.
  if (firstTimeUser === 'N' && FromStationCode && ToStationCode) {
    takeStation('From', findStation(FromStationCode));
    takeStation('To', findStation(ToStationCode));
  } else {
    // Picks from positions 1 to "most" and never position 0. In a shorter list this may give
    // undefined, which takeStation ignores.
    const anyOf = (most: number) => stations()[1 + Math.floor(Math.random() * most)];
    if (!StationDetails.selectedFromStation) takeStation('From', anyOf(1000));
    const to = anyOf(100);
    // If chance picks the departure station again, the destination stays as it was.
    if (to?.code !== StationDetails.selectedFromStationCode) takeStation('To', to);
  }
}

/**
 * Writes name and code together, so that the two can't drift apart. An unknown station leaves the
 * old one in place.
 */
function takeStation(end: End, station?: Station): void {
  if (!station) return;
  StationDetails[`selected${end}Station`] = station.name;
  StationDetails[`selected${end}StationCode`] = station.code;
}

function showStations(): void {
  fillField('Select_FromPlace', stationText(StationDetails.selectedFromStationCode));
  fillField('Select_ToPlace', stationText(StationDetails.selectedToStationCode));
}

async function pickStation(end: End, title: string): Promise<void> {
  // Without any stations the picker would have nothing to offer, so the customer gets a message
  // instead.
  if (stations().length === 0) {
    await tell('QZR-LOGIN-TECH');
    return;
  }
  const station = await pick({
    title,
    from: stations(),
    show: ({ name, code }) => ({ title: name, detail: code }),
    search: 'Station or its code',
    searchFrom: 2,
  });
  if (!station) return;
  takeStation(end, station);
  // Set only after a station was really picked. Closing the picker changes nothing.
  StationDetails.isOwn = true;
  showStations();
}

function swapStations(): void {
  // All four values are read before the first is written, or one station would overwrite the
  // other.
  const { selectedFromStation, selectedFromStationCode, selectedToStation, selectedToStationCode } =
    StationDetails;
  StationDetails.selectedFromStation = selectedToStation;
  StationDetails.selectedFromStationCode = selectedToStationCode;
  StationDetails.selectedToStation = selectedFromStation;
  StationDetails.selectedToStationCode = selectedFromStationCode;
  StationDetails.isOwn = true;
  showStations();
  // Announces the new direction, with the old destination first. With one end still empty there is
  // no sentence to say.
  if (selectedFromStation && selectedToStation) {
    setText('swapped', `From ${selectedToStation} to ${selectedFromStation}`);
  }
}

/** Stores date and quota. Returns whether there is a journey to search for. */
function validateSubmit(): boolean {
  // The quota field yields a value, while the prompt "Select Quota" is known by its text, so the
  // value is looked up in the list first.
  const nameOf = (quota: string) => railway().QuotaList?.find(({ value }) => value === quota)?.type ?? '';
  const journey = readFields({
    from: ['Select_FromPlace', [Boolean, 'Please Select the Place.']],
    to: ['Select_ToPlace', [Boolean, 'Please Select the Place.']],
    date: ['Journey_Date', [Boolean, 'Please Select Date.']],
    quota: ['Select_Quota_Type', [(quota) => nameOf(quota) !== 'Select Quota', 'Please Select Quota.']],
  });
  // Compares the texts shown in the fields. This check runs even if a field was refused, and
  // nothing is stored unless both pass.
  const isAway = typedIn('Select_FromPlace') !== typedIn('Select_ToPlace');
  if (!isAway) void tell('PLQ-ERROR', 'Source station and destination should not be same');
  if (!journey || !isAway) return false;
  StationDetails.gDate = journey.date;
  StationDetails.gQuotaType = journey.quota;
  StationDetails.gQuotaDesc = nameOf(journey.quota);
  return true;
}

export const IRCTC_Booking = {
  SearchFromPlace: () => pickStation('From', 'From which station?'),
  SearchToPlace: () => pickStation('To', 'To which station?'),
  SearchFromToSwap: swapStations,
  validateSubmit,
  LaunchMyBooking: () => openBookings('all'),
  LaunchCancelBooking: () => openBookings('cancellable'),
  retrieveTDRReasonDetails: () => openBookings('claimable'),
  LaunchRefundBooking: () => openBookings('refunded'),
  UserRegn: startRegistration,
  async SearchTrainBetStations(): Promise<void> {
    // The order counts: validateSubmit stores date and quota before searchTrains runs, and a
    // refused form starts no search.
    if (validateSubmit() && (await searchTrains())) openScreen('IRCTC_Search');
  },
};

export { openScreen as openTrainScreen };

export const backPressed = wayBack(() => {
  // Leaves the railway's state behind before the screen itself is left.
  leaveRailway();
  leaveTo();
});
