import { writeDate } from '../../../runtime/formats/dates.ts';

/** A moment of the network's as the customer's clock showed it: "9:05am on 3 Feb 2025". */
export function momentText(text: string): string {
  const moment = new Date(text);
  if (Number.isNaN(moment.getTime())) return text;
  const hours = moment.getHours();
  const minutes = String(moment.getMinutes()).padStart(2, '0');
  const half = hours < 12 ? 'am' : 'pm';
  return `${hours % 12 || 12}:${minutes}${half} on ${writeDate(moment, 'd MMM yyyy')}`;
}
