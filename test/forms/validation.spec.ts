/*
 * Checks which texts count as numbers and dates, by calling the validators directly with the
 * customer's thousands separator set first.
 */
import { expect, test } from '@playwright/test';
import '../../src/dormant/validation/values.ts';
import { fernlight } from '../../src/runtime/namespace.ts';
import '../../src/runtime/formats/numbers.ts';

const { val, user } = fernlight;

test('a value is a number or a date only when all of it is', () => {
  user.thousandseperator = ',';
  // Indian grouping counts, and so does a missing leading zero. JavaScript's own conversion would
  // also accept '1e3', '0x10' and the empty text.
  const numbers: [string, boolean][] = [
    ['9,87,654.32', true],
    ['.5', true],
    ['-12', true],
    ['', false],
    ['1e3', false],
    ['0x10', false],
    ['12a', false],
    ['1.2.3', false],
  ];
  for (const [text, expected] of numbers) expect(val.isNumber(text), text).toBe(expected);
  expect([val.isInt('1,200'), val.isInt('12.5'), val.isFloat('12.5')]).toEqual([true, false, true]);
  // 2028 is a leap year and 2027 isn't. "MMM" wants the name of a month, so "02" fails.
  const dates: [string, string, boolean][] = [
    ['29-Feb-2028', 'dd-MMM-yyyy', true],
    ['29-Feb-2027', 'dd-MMM-yyyy', false],
    ['29-02-2028', 'dd-MMM-yyyy', false],
    ['01/12/2026', 'dd/MM/yyyy', true],
  ];
  for (const [text, pattern, expected] of dates) expect(val.isDate(text, pattern), text).toBe(expected);
});
