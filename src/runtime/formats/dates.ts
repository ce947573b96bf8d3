/*
 * Dates as texts: "dd-MMM-yyyy", "dd/MM/yy HH:mm:ss", "yyyyMMdd" and so on. Whatever is not a letter of the
 * table below stands for itself.
 */

interface Parts {
  year: number;
  /** From 1. */
  month: number;
  day: number;
  hours: number;
  minutes: number;
  seconds: number;
  milliseconds: number;
  afternoon?: boolean;
}

interface Letters {
  /** What a text may hold in this place. */
  accepts: string;
  read(text: string, parts: Parts): void;
  write(date: Date): string;
}

export const months = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec'];

function number(
  part: keyof Omit<Parts, 'afternoon'>,
  digits: number,
  numberOf: (date: Date) => number,
): Letters {
  return {
    accepts: digits === 1 ? '\\d\\d?' : `\\d{${digits}}`,
    read: (text, parts) => {
      parts[part] = Number(text);
    },
    write: (date) => String(numberOf(date)).padStart(digits, '0'),
  };
}

const twelveHours = (date: Date) => date.getHours() % 12 || 12;

const halfOfDay: Letters = {
  accepts: 'am|pm',
  read: (text, parts) => {
    parts.afternoon = text.toLowerCase() === 'pm';
  },
  write: (date) => (date.getHours() < 12 ? 'AM' : 'PM'),
};

const letters: Record<string, Letters> = {
  yyyy: number('year', 4, (date) => date.getFullYear()),
  yy: {
    accepts: '\\d\\d',
    read: (text, parts) => {
      parts.year = nearbyYear(Number(text));
    },
    write: (date) => String(date.getFullYear() % 100).padStart(2, '0'),
  },
  MMM: {
    accepts: months.join('|'),
    read: (text, parts) => {
      parts.month = months.findIndex((name) => name.toLowerCase() === text.toLowerCase()) + 1;
    },
    write: (date) => months[date.getMonth()],
  },
  MM: number('month', 2, (date) => date.getMonth() + 1),
  M: number('month', 1, (date) => date.getMonth() + 1),
  dd: number('day', 2, (date) => date.getDate()),
  d: number('day', 1, (date) => date.getDate()),
  HH: number('hours', 2, (date) => date.getHours()),
  hh: number('hours', 2, twelveHours),
  h: number('hours', 1, twelveHours),
  mm: number('minutes', 2, (date) => date.getMinutes()),
  ss: number('seconds', 2, (date) => date.getSeconds()),
  // The fraction after the seconds, as databases write it.
  s: {
    accepts: '\\d+',
    read: (text, parts) => {
      parts.milliseconds = Math.trunc(Number(`0.${text}`) * 1000);
    },
    write: (date) => String(Math.trunc(date.getMilliseconds() / 100)),
  },
  a: halfOfDay,
  // The container's own letters in the customer's time format.
  tt: halfOfDay,
};
const places = /yyyy|yy|MMM|MM|M|dd|d|HH|hh|h|mm|ss|s|a|tt/g;

/** Two digits mean the year between eighty years ago and twenty ahead: birthdays as well as maturities. */
function nearbyYear(digits: number): number {
  const last = new Date().getFullYear() + 20;
  return last - ((last - digits) % 100);
}

interface Pattern {
  expression: RegExp;
  fields: Letters[];
}

const patterns = new Map<string, Pattern>();

function compile(pattern: string): Pattern {
  let compiled = patterns.get(pattern);
  if (!compiled) {
    const fields = (pattern.match(places) ?? []).map((place) => letters[place]);
    const literals = pattern.split(places).map((text) => text.replace(/[^\w\s]/g, '\\$&'));
    const source = literals.map((text, index) => text + (fields[index] ? `(${fields[index].accepts})` : ''));
    compiled = { expression: new RegExp(`^${source.join('')}$`, 'i'), fields };
    patterns.set(pattern, compiled);
  }
  return compiled;
}

/** The date that a text holds in a pattern, or null when it doesn't fit or there is no such day or time. */
export function parseDate(text: string, pattern: string): Date | null {
  const { expression, fields } = compile(pattern);
  const match = expression.exec(text.trim());
  if (!match || fields.length === 0) return null;
  const parts: Parts = { year: 1970, month: 1, day: 1, hours: 0, minutes: 0, seconds: 0, milliseconds: 0 };
  fields.forEach((field, index) => {
    field.read(match[index + 1], parts);
  });
  const { year, month, day, minutes, seconds, milliseconds, afternoon } = parts;
  const hours = afternoon === undefined ? parts.hours : (parts.hours % 12) + (afternoon ? 12 : 0);
  const date = new Date(2000, 0, 1, hours, minutes, seconds, milliseconds);
  date.setFullYear(year, month - 1, day);
  const exists = date.getMonth() === month - 1 && date.getDate() === day;
  return exists && hours < 24 && minutes < 60 && seconds < 60 ? date : null;
}

export function writeDate(date: Date, pattern: string): string {
  return pattern.replace(places, (place) => letters[place].write(date));
}
