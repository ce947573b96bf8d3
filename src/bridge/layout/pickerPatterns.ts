import { fernlight, guiutils, publish, uibase } from '../../runtime/namespace.ts';

/** Each pair replaces the first occurrence of its letters. */
type Replacement = [letters: string, by: string];

const timeLetters: Replacement[] = [
  ['mm', 'ii'],
  ['m', 'i'],
  ['tt', 'A'],
];

function replaceFirst(text: string, replacements: Replacement[]): string {
  return replacements.reduce((changed, [letters, by]) => changed.replace(letters, by), text);
}

/** The pickers write a year of four digits "yy", a month's short name "M" and minutes "ii". */
function datePart(format: string): string {
  const lower = format.toLowerCase();
  return replaceFirst(lower, [
    lower.includes('yyyy') ? ['yyyy', 'yy'] : ['yy', 'y'],
    ['mmmm', 'MM'],
    ['mmm', 'M'],
    lower.includes('dddd') ? ['dddd', 'DD'] : ['ddd', 'D'],
  ]);
}

function handleDateFormat(): string {
  return datePart(fernlight.user.dateformat);
}

function handleTimeFormat(): string {
  return replaceFirst(fernlight.user.timeformat, timeLetters);
}

function handleDateTimeFormat(): string {
  const [, date, time] = fernlight.user.datetimeformat.match(/^([^hH]*)(.*)$/)!;
  return `${datePart(date.trim())}  ${replaceFirst(time.trim(), timeLetters)}`.trim();
}

/** Every screen starts with the customer's formats; it may set others for its own pickers. */
function handleCalendar(): void {
  guiutils.dateformat = handleDateFormat();
  guiutils.datetimeformat = handleDateTimeFormat();
  guiutils.timeformat = handleTimeFormat();
}

const patterns = { handleCalendar, handleDateFormat, handleDateTimeFormat, handleTimeFormat };
publish(uibase, patterns);
declare module '../../runtime/namespace.ts' {
  interface UiBase extends Published<typeof patterns> {}
  interface GuiUtils {
    dateformat: string;
    datetimeformat: string;
    timeformat: string;
  }
}
