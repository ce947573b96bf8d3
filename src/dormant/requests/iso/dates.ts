import { parseDate, writeDate } from '../../../runtime/formats/dates.ts';
import { isNull } from '../../../runtime/values.ts';

/** The forms in which ISO 8583 writes a moment, by their length. None of them has a year. */
export const isoPatterns: Record<number, string> = { 10: 'MMddHHmmss', 6: 'HHmmss', 4: 'MMdd' };

export function writeIsoDate(date: Date | '' | null | undefined, length: number): string {
  return writeDate(isNull(date) ? new Date() : date, isoPatterns[length]);
}

/** A text that isn't a moment in that form comes back as it is. */
export function readIsoDate(text: string, length: number, pattern: string): string {
  const date = length === 6 ? today(text) : nearest(text, length);
  return date ? writeDate(date, pattern) : text;
}

function today(text: string): Date | null {
  const time = parseDate(text, isoPatterns[6]);
  const now = new Date();
  time?.setFullYear(now.getFullYear(), now.getMonth(), now.getDate());
  return time;
}

/** In January a day in December belongs to last year. */
function nearest(text: string, length: number): Date | null {
  const now = new Date();
  const distance = (date: Date) => Math.abs(date.getTime() - now.getTime());
  const dates = [-1, 0, 1]
    .map((years) => parseDate(`${now.getFullYear() + years}${text}`, `yyyy${isoPatterns[length]}`))
    .filter((date) => date !== null);
  return dates.sort((one, other) => distance(one) - distance(other))[0] ?? null;
}
