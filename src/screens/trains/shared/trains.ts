/*
 * Reads the trains that the last search left in the shared state, and turns trains, class codes
 * and availability statuses into what the screens show.
 */
import type { Train } from '../../../bank/trains.ts';
import { railway } from './state.ts';

export const trainsFound = (): Train[] => railway().TrainBetStations?.trainBtwnStnsList ?? [];

/** A train as a `TrainFace` shows it. */
export interface ShownTrain
  extends Pick<Train, 'trainName' | 'trainNumber' | 'departureTime' | 'arrivalTime'> {
  timeDuration?: string;
  from: string;
  to: string;
  /** The days of a journey that is booked. */
  fromDate?: string;
  toDate?: string;
}

/**
 * The spread comes first so that the fields after it win: number 12345 becomes "(12345)". Callers
 * that need the plain number must keep the train itself.
 */
export function trainFace(train: Train): ShownTrain {
  return {
    ...train,
    trainNumber: `(${train.trainNumber})`,
    from: `${train.fromStnCode} (${train.fromStnCodeDet})`,
    to: `${train.toStnCode} (${train.toStnCodeDet})`,
  };
}

const classes: Record<string, string> = {
  FC: 'First Class (FC)',
  EA: 'Exec Class (EA)',
  CC: 'Chair car (CC)',
  EC: 'Exec Chair car (EC)',
  '3E': 'Third AC Economy (3E)',
  SL: 'Sleeper (SL)',
  '3A': 'Third AC (3A)',
  '2A': 'Second AC (2A)',
  '1A': 'First AC (1A)',
  '2S': 'Second Sitting (2S)',
};
export const classCodes = Object.keys(classes);
export const className = (code = ''): string => classes[code] ?? code;

interface Places {
  verdict: 'free' | 'waiting' | 'none';
  text: string;
}

/** Whether there are seats, from the railway's status: "AVAILABLE-0012", "RLWL12/WL5", "REGRET". */
export function placesOf(status: string): Places {
  // Tested before AVAIL, because "NOT AVAILABLE" contains that too and would otherwise count as
  // free.
  if (/TRAIN|NOT|REGRET/.test(status)) {
    return { verdict: 'none', text: status[0] + status.slice(1).toLowerCase() };
  }
  // `count` is undefined only without a match; a match without digits gives an empty text. So
  // "AVAILABLE-0012" becomes "Available 12", and "AVAILABLE" becomes "Available".
  const [, count] = /AVAIL\w*-?(\d*)/.exec(status) ?? [];
  if (count === undefined) return { verdict: 'waiting', text: status };
  return { verdict: 'free', text: `Available ${Number(count) || ''}`.trim() };
}
