/*
 * Turns days, moments and durations into the texts that screens show, and back into numbers.
 * Moments pass as text in one shared pattern: their difference is split into days, hours, minutes
 * and seconds, written as a phrase, and that phrase can be read back into a clock text. Some
 * functions are exported, while others are reached only through the common namespace or as
 * globals.
 */
import { bankNow } from '../runtime/formats/bankNow.ts';
import { parseDate, writeDate } from '../runtime/formats/dates.ts';
import { readDay } from '../runtime/formats/days.ts';
import { fernlight, publish, publishGlobals } from '../runtime/namespace.ts';
import { isNull } from '../runtime/values.ts';

/** A day as "05/09/1990". An empty text if the value isn't a date. */
export function formatDateString(value: Date | string): string {
  const date = readDay(value);
  return date ? writeDate(date, 'dd/MM/yyyy') : '';
}

/** The day so many days ago, as "05-Sep-2026". */
function getPreviousDateBasedOnCount(days: number): string {
  const date = bankNow();
  // A day below 1 rolls back into earlier months: on 3 September, 5 days ago is setDate(-2), which
  // is 29 August.
  date.setDate(date.getDate() - days);
  return Number.isNaN(date.getTime()) ? '' : writeDate(date, 'dd-MMM-yyyy');
}

export function convertFirstLetterToCapital(text: string): string {
  return isNull(text) || text.length < 2 ? '' : text[0].toUpperCase() + text.slice(1).toLowerCase();
}

const common = { formatDateString, getPreviousDateBasedOnCount, convertFirstLetterToCapital };
publish(fernlight.app.common, common);

const momentPattern = 'dd/MM/yyyy HH:mm:ss';

function padZero(value: number): string {
  return String(value).padStart(2, '0');
}

function getCurrentDateTimeFormatted(): string {
  return writeDate(bankNow(), momentPattern);
}

function parseDateTime(text: string): Date {
  // An unreadable text becomes an invalid date instead of an error, so a difference calculated
  // from it is NaN in each field.
  return parseDate(text, momentPattern) ?? new Date(Number.NaN);
}

/** The time between two moments, in either order. */
function calculateTimeDifference(one: string, other: string) {
  const seconds = Math.abs(parseDateTime(one).getTime() - parseDateTime(other).getTime()) / 1000;
  return {
    days: Math.floor(seconds / 86400),
    hours: Math.floor(seconds / 3600) % 24,
    minutes: Math.floor(seconds / 60) % 60,
    seconds: Math.floor(seconds) % 60,
  };
}

function formatTimeDifference(days: number, hours: number, minutes: number, seconds: number): string {
  return `${days} days, ${padZero(hours)} hours, ${padZero(minutes)} minutes, ${padZero(seconds)} seconds`;
}

/** "1 days, 02 hours, 03 minutes, 04 seconds" is "26:03:04". */
function convertToTimeFormat(duration: string): string {
  // Must match the wording of formatTimeDifference, whose padded "02" Number reads as 2.
  const parts = /(\d+) days, (\d+) hours, (\d+) minutes, (\d+) seconds/.exec(duration);
  if (!parts) throw new Error('Invalid duration format');
  const [days, hours, minutes, seconds] = parts.slice(1).map(Number);
  return formatTime(days * 86400 + hours * 3600 + minutes * 60 + seconds);
}

export function formatTime(seconds: number): string {
  // Hours aren't wrapped into days: 93784 seconds give 26, 3 and 4, so "26:03:04".
  return [Math.floor(seconds / 3600), Math.floor(seconds / 60) % 60, seconds % 60].map(padZero).join(':');
}

/**
 * Reverses formatTime, and needs all three parts: "03:04" leaves the seconds undefined and gives
 * NaN.
 */
export function timeToSeconds(clock: string): number {
  const [hours, minutes, seconds] = clock.split(':').map(Number);
  return hours * 3600 + minutes * 60 + seconds;
}

publishGlobals({
  padZero,
  getCurrentDateTimeFormatted,
  parseDateTime,
  calculateTimeDifference,
  formatTimeDifference,
  convertToTimeFormat,
});
type Published = typeof common;
declare module '../runtime/namespace.ts' {
  interface Common extends Published {}
}
