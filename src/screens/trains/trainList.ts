/*
 * Runs the list of found trains: draws it, fetches the availability of a tapped class or the stops
 * of a train, and repeats the search under another quota. A tap on a class first writes the train
 * to the global `SelectTrainDetails`, builds the request from it, and then shows the days in that
 * row. Each row carries its unformatted train, from which the handlers work. Days and the class
 * mark are cleared before availability or another quota is asked for, so that old results don't
 * stand beside a new choice.
 */
import {
  type Availability,
  type Day,
  fetchPlaces,
  fetchStops,
  type Stop,
  type Train,
} from '../../bank/trains.ts';
import { fillSelect } from '../../kit/field/values.ts';
import { fillList, recordOf } from '../../kit/list/list.ts';
import { momentText, readDay } from '../../runtime/formats/days.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { setText, typedIn } from '../../runtime/page/text.ts';
import { rupees } from '../../shell/amounts/amountTexts.ts';
import { returnTo } from '../../shell/navigation/screens.ts';
import { tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { views } from './searchViews.ts';
import { optionsOf } from './shared/records.ts';
import { searchTrains } from './shared/search.ts';
import { type ChosenTrain, railway } from './shared/state.ts';
import { stationText } from './shared/stations.ts';
import { classCodes, className, placesOf, type ShownTrain, trainFace, trainsFound } from './shared/trains.ts';

export interface FoundTrain extends ShownTrain {
  /**
   * The train as the bank gave it. Requests take the number from here, because the row's own has
   * brackets.
   */
  train: Train;
  /** A field for each class, such as `class3A`. Empty if the train doesn't have it. */
  [field: `class${string}`]: string;
  /** The days of the class that was tapped. */
  avlDayList: ShownDay[];
}

function shownTrain(train: Train): FoundTrain {
  // One pair for each known class. For an offered "3A" it is "class3A" with "Third AC", as the
  // pattern cuts off " (3A)". A class that isn't offered gets an empty text, by which
  // `paintTrains` hides its control.
  const offered = classCodes.map((code): [string, string] => [
    `class${code}`,
    train.avlClasses?.includes(code) ? className(code).replace(/ \(.*/, '') : '',
  ]);
  return { train, ...trainFace(train), ...Object.fromEntries(offered), avlDayList: [] };
}

export type ShownDay = ReturnType<typeof shownDay>;

/**
 * The fare belongs to the reply as a whole, so all days of one reply show the same one.
 */
function shownDay(day: Day, { totalFare }: Availability) {
  const { verdict, text } = placesOf(day.availablityStatus);
  // May hold no date, hence the check below. `format` would take undefined for the current time
  // and show today; the bank's own text is shown instead.
  const date = readDay(day.journeyDate);
  const format = new Intl.DateTimeFormat('en-IN', { weekday: 'short', day: 'numeric', month: 'short' });
  return {
    day,
    date: date ? format.format(date) : day.journeyDate,
    fare: rupees(totalFare),
    // Only one of them has a text, in the colour of the verdict.
    free: verdict === 'free' ? text : '',
    waiting: verdict === 'waiting' ? text : '',
    none: verdict === 'none' ? text : '',
  };
}

export function paintTrains(): void {
  const { selectedFromStationCode, selectedToStationCode, gDate = '', gQuotaType } = StationDetails;
  setText('journey_from', stationText(selectedFromStationCode));
  setText('journey_to', stationText(selectedToStationCode));
  setText('journey_date', momentText(gDate));
  const quotas = optionsOf(railway().QuotaList);
  fillSelect('Quota_dropDown', quotas);
  const field = document.getElementById('Quota_dropDown') as HTMLSelectElement;
  // A select that is given a value without an option goes blank. So the quota is set only if it is
  // in the list.
  if (quotas.some(({ val }) => val === gQuotaType)) field.value = gQuotaType!;
  // The rows must be filled before the loop below, which reads the class names out of their
  // controls.
  fillList('Search_list', trainsFound().map(shownTrain));
  // Every row has a control for every class of the railway.
  for (const control of document.querySelectorAll('.train-class')) {
    control.classList.toggle('dispnone', control.querySelector('small')!.textContent === '');
  }
}

/** Only the train that was tapped last shows days. */
function showDays(row?: FoundTrain, days: ShownDay[] = []): void {
  // Rows are compared by identity, so `row` must be an object of this very list, not a copy.
  // Without a row, every train loses its days.
  for (const other of fernlight.data.scrdata.trainBtwnStnsList) other.avlDayList = other === row ? days : [];
  fernlight.data.loadData('Train_Days');
  // At most one of the three texts is filled, so `||` picks the one that applies. With no days the
  // joined text is empty, which also clears what was there.
  const found = days.map(
    ({ date, free, waiting, none, fare }) => `${date} ${free || waiting || none} ${fare}`,
  );
  setText('daysFound', found.join(', '));
}

/**
 * Unmarks all pressed classes of the page before marking the new one, so that at most one is
 * pressed. Without an element it only clears.
 */
function markClass(chosen?: Element): void {
  for (const one of document.querySelectorAll('.train-class[aria-pressed=true]')) {
    one.setAttribute('aria-pressed', 'false');
  }
  chosen?.setAttribute('aria-pressed', 'true');
}

export function closeDays(): void {
  markClass();
  showDays();
}

/** Takes a class of a train as the one that the customer wants to book. */
function takeTrain(train: Train, Class: string): void {
  SelectTrainDetails.TrainName = train.trainName;
  SelectTrainDetails.TrainNo = train.trainNumber;
  SelectTrainDetails.TrainDuration = train.timeDuration;
  SelectTrainDetails.TrainDepatureTime = train.departureTime;
  // Equal to the departure above for now. `journeyOf` counts the arrival day from this one, so it
  // has to stay the time at the first station even if boarding moves elsewhere.
  SelectTrainDetails.firstDeparture = train.departureTime;
  SelectTrainDetails.TrainArrivalTime = train.arrivalTime;
  // `fromStnCode` holds what is shown as the name, and `fromStnCodeDet` the code that requests and
  // `stationText` need. The same goes for the pair of the destination.
  SelectTrainDetails.FormStation = train.fromStnCode;
  SelectTrainDetails.FormStationCode = train.fromStnCodeDet;
  SelectTrainDetails.ToStation = train.toStnCode;
  SelectTrainDetails.ToStationCode = train.toStnCodeDet;
  // Boarding is at the first station again, whatever the customer selected for the last train.
  SelectTrainDetails.BoardingStationCode = train.fromStnCodeDet;
  SelectTrainDetails.Quota = typedIn('Quota_dropDown');
  SelectTrainDetails.JourneyData = StationDetails.gDate;
  SelectTrainDetails.Class = Class;
}

/** Fetches the availability of a class of a train. */
export async function Refreshcheck(code: string, control: Element): Promise<void> {
  const row = recordOf<FoundTrain>(control);
  // The order matters: the request below reads what `takeTrain` writes, and `closeDays` clears all
  // marks, so it must run before the new class is marked.
  takeTrain(row.train, code);
  closeDays();
  markClass(control);
  const { RegisteredUser, IrctcUserID } = railway().TrainBetStations ?? {};
  const { FormStationCode, ToStationCode, TrainNo, JourneyData, Quota, Class } =
    SelectTrainDetails as ChosenTrain;
  // `UserDetailAvail` is sent only if the search reply names a registered user with an ID.
  // Otherwise the spread gets a falsy value and adds no field.
  const TrainAvalabilityEnqReq = {
    FromStation: FormStationCode,
    ToStation: ToStationCode,
    TrainNo,
    JourneyDate: JourneyData,
    Quota,
    Class,
    ...(RegisteredUser === 'Y' && IrctcUserID && { UserDetailAvail: 'Y' as const }),
  };
  const found = (await callBank(fetchPlaces, { TrainAvalabilityEnqReq }))?.Response;
  const days = found?.avlDayList ?? [];
  // A missing reply ends quietly here, while a reply without days gets a message. Both take the
  // mark off again and leave `TrainAvailStatus` as it was, but `SelectTrainDetails` keeps the
  // tapped class.
  if (!found || days.length === 0) {
    markClass();
    if (found) await tell('PLQ-INFORMATION', 'Currently not available for Booking');
    return;
  }
  railway().TrainAvailStatus = found;
  showDays(
    row,
    days.map((day) => shownDay(day, found)),
  );
  // "nearest" scrolls no further than needed, and not at all if the days are already in view.
  document.getElementById('fgp_Search_availibility_ul')?.scrollIntoView({ block: 'nearest' });
}

/** The same journey with another quota. */
export async function SearchTrainBetStations(): Promise<void> {
  const quota = typedIn('Quota_dropDown');
  // Stored before the repaint, because `paintTrains` refills the drop-down and selects this quota
  // again.
  StationDetails.gQuotaType = quota;
  StationDetails.gQuotaDesc = railway().QuotaList?.find(({ value }) => value === quota)?.type ?? '';
  // The days on show belong to another quota.
  closeDays();
  // With `isNew: false` the request leaves out the station descriptions and the fields about the
  // app.
  const isFound = await searchTrains({
    isNew: false,
    // The bank asks for patience, and the trains that were found are still there.
    failed: (cause) => cause !== 'unavailable' && returnTo('IRCTC_Booking'),
  });
  // Reopening the page would lose what the customer has entered for this booking.
  if (isFound) paintTrains();
}

export type ShownStop = ReturnType<typeof shownStop>;

/**
 * A stop with only one of the two times shows it alone, without a dash.
 */
const shownStop = (stop: Stop) => ({
  dayCount: `Day ${stop.dayCount}`,
  station: `${stop.stationName} (${stop.stationCode})`,
  times: [stop.arrivalTime, stop.departureTime].filter(Boolean).join(' – '),
});

export async function SearchTrainList(control: Element): Promise<void> {
  const { train } = recordOf<FoundTrain>(control);
  const TrainScheduleEnquiry = {
    TrainNumber: train.trainNumber,
    JourneyDate: StationDetails.gDate!,
    StartingStation: train.fromStnCodeDet,
  };
  const reply = await callBank(fetchStops, { TrainScheduleEnquiry }, { callId: 'TrainCheck' });
  // Without a reply the current view stays, since the title, the stops and the change of view all
  // come after this.
  if (!reply) return;
  setText('Search_Location_Title_list_title_div', `${train.trainNumber} - ${train.trainName}`);
  fillList('Location_list', (reply.Response.stationList ?? []).map(shownStop));
  views.show('schedule');
}
