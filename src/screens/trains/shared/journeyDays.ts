import type { Stop } from '../../../bank/trains.ts';
import { writeDate } from '../../../runtime/formats/dates.ts';
import { readDay } from '../../../runtime/formats/days.ts';

function minutesIn(text = ''): number {
  const [hours = 0, minutes = 0] = (text.match(/\d+/g) ?? []).map(Number);
  return hours * 60 + minutes;
}

/** The day that is so many minutes after midnight of `day`. */
function dayAfter(day: string, minutes: number): string {
  const date = readDay(day);
  if (!date) return '';
  date.setDate(date.getDate() + Math.floor(minutes / (24 * 60)));
  return writeDate(date, 'dd-MMM-yyyy');
}

/** "11hrs 25min" after a departure at "20:15" it is the next day. */
export const arrivalDay = (day: string, departure: string, duration: string): string =>
  dayAfter(day, minutesIn(departure) + minutesIn(duration));

/**
 * The day on which a train leaves the last of its stops. Whenever a time is earlier than the one before, a night has
 * passed.
 */
export function boardingDay(day: string, departure: string, stops: Stop[]): string {
  const times = [departure, ...stops.map(({ departureTime }) => departureTime)]
    .filter((time) => /\d/.test(time))
    .map(minutesIn);
  const nights = times.filter((time, index) => time < times[index - 1]).length;
  return dayAfter(day, nights * 24 * 60);
}
