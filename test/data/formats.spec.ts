/*
 * Checks the functions that format and read numbers, dates and masked values. They run without a
 * page: the imports without names are there for their effect, which is to add the functions to the
 * shared fernlight object, and dropping one would leave its functions undefined. Two tests also
 * change that object, one by setting displayasliteral and one by replacing userDateFormat of the
 * plugin.
 */
import { expect, test } from '@playwright/test';
import '../../src/runtime/formats/convertDate.ts';
import '../../src/runtime/formats/mask.ts';
import '../../src/runtime/formats/numbers.ts';
import '../../src/runtime/formats/shortNumbers.ts';
import { fernlight } from '../../src/runtime/namespace.ts';

const { data, util } = fernlight;

test('amounts are grouped digit by digit: cut, never rounded', () => {
  // LAKH groups the last three digits and then pairs, MILLION groups threes throughout. The number
  // with 21 digits before the point is beyond what a JavaScript number holds exactly, so it comes
  // out right only if it is treated as text. Text that isn't a plain amount, such as one ending in
  // Cr, stays as it is.
  const cases: [unknown, number | string, string, string][] = [
    ['2345678.891', 2, 'LAKH', '23,45,678.89'],
    ['2345678.891', 2, 'MILLION', '2,345,678.89'],
    [-2345.5, '2', 'LAKH', '-2,345.50'],
    [100000, 0, 'LAKH', '1,00,000'],
    ['23456789', 2, 'LAKH', '2,34,56,789.00'],
    ['123', 2, 'LAKH', '123.00'],
    ['900719925474099312345.67', 2, 'LAKH', '90,07,19,92,54,74,09,93,12,345.67'],
    ['0012.50', 2, 'LAKH', '12.50'],
    [' 12,345.00', 2, 'LAKH', '12,345.00'],
    ['12,345.00 Cr', 2, 'LAKH', '12,345.00 Cr'],
    // What is left of a subtraction of binary fractions.
    [0.1 + 0.2 - 0.3, 2, 'LAKH', '0.00'],
    ['', 2, 'LAKH', ''],
    [null, 2, 'LAKH', ''],
    [0, 2, 'LAKH', '0.00'],
  ];
  for (const [value, decimals, mask, shown] of cases) {
    expect(util.formatNumber(value, '.', ',', decimals, mask), String(value)).toBe(shown);
  }
  // The separators apply to the output only; the value itself still has a point before its
  // decimals.
  expect(util.formatNumber('1234567.5', ',', '.', 2, 'MILLION')).toBe('1.234.567,50');
  expect(util.formatNumber('0012.50')).toBe('12.5');
  expect(util.unFormatNumber('9,87,654.32', ',')).toBe('987654.32');
  // With a point as the thousands separator, the comma is the decimal sign and becomes a point:
  // 2.345,5 gives 2345.5.
  expect(util.unFormatNumber('2.345,5', '.')).toBe('2345.5');
  expect(util.unFormatNumber(0, ',')).toBe('0');
  expect(util.unFormatNumber(undefined, ',')).toBe('');
});

test('short forms are written once when asked for, and read back', () => {
  // L stands for 100,000 and C for 10,000,000. Short forms are rounded, unlike full amounts, and
  // may reach the next unit: 9999999 becomes 1.0C, not 100.0L. With MILLION a zero decimal is
  // dropped.
  const cases: [unknown, string, string][] = [
    [1250000, 'LAKH', '12.5L'],
    [-1500, 'LAKH', '-1.5K'],
    [999, 'LAKH', '999'],
    [100000, 'LAKH', '1.0L'],
    ['9999999', 'LAKH', '1.0C'],
    [1000000, 'MILLION', '1m'],
    [999999, 'MILLION', '1m'],
    [12, 'MILLION', '12'],
    [2345, 'MILLION', '2.3k'],
  ];
  for (const [value, mask, shown] of cases) {
    // Set anew for each case, because one call uses it up. The call after the loop shows this:
    // without the setting, 1250000 is written in full.
    data.displayasliteral = 'Y';
    expect(util.formatNumber(value, '.', ',', 2, mask), `${value} ${mask}`).toBe(shown);
  }
  expect(util.formatNumber(1250000, '.', ',', 0, 'LAKH')).toBe('12,50,000');
  const typed = ['1.5L', '2c', '12K', '1.1M', '12X', '1500'].map(util.formatLiteralToNumber);
  // Only a known letter turns the text into a number; 12X and 1500 come back as the texts they
  // were.
  expect(typed).toEqual([150000, 20000000, 12000, 1100000, '12X', '1500']);
  expect([1500, 999, 999999].map((number) => util.convertNumber(number, 1))).toEqual(['1.5K', 999, '1M']);
});

test("dates are rewritten between the app's patterns, and stay as they are if they don't fit", () => {
  // A year of two digits falls into either century: 85 is read as 1985, 31 as 2031. Days that
  // don't exist, such as 29 February 2023, and texts in another order than the pattern come back
  // unchanged.
  const cases: [string, string, string, string][] = [
    ['29-02-2024', 'dd-MM-yyyy', 'dd-MMM-yyyy', '29-Feb-2024'],
    ['31-DEC-1999', 'dd-MMM-yyyy', 'yyyyMMdd', '19991231'],
    ['20240101', 'yyyyMMdd', 'dd/MM/yyyy', '01/01/2024'],
    ['2024-12-31 23:59:59.0', 'yyyy-MM-dd HH:mm:ss.s', 'dd.MM.yyyy', '31.12.2024'],
    ['02/29/2024', 'MM/dd/yyyy', 'dd-MM-yy', '29-02-24'],
    ['05-Jun-85', 'dd-MMM-yy', 'yyyy-MM-dd', '1985-06-05'],
    ['05-06-31', 'dd-MM-yy', 'yyyy-MM-dd', '2031-06-05'],
    ['07 Mar 2024', 'dd MMM yyyy', 'd MMM yyyy', '7 Mar 2024'],
    ['12:05 am', 'hh:mm a', 'HH:mm', '00:05'],
    ['13:05:00', 'HH:mm:ss', 'hh:mm tt', '01:05 PM'],
    ['29-02-2023', 'dd-MM-yyyy', 'yyyy', '29-02-2023'],
    ['31-04-2024', 'dd-MM-yyyy', 'yyyy', '31-04-2024'],
    ['2024-01-01', 'dd-MM-yyyy', 'yyyy', '2024-01-01'],
    ['', 'dd-MM-yyyy', 'yyyy', ''],
  ];
  for (const [value, from, to, result] of cases) expect(util.formatDate(value, from, to)).toBe(result);

  // Months count from zero here, so 1 is February. The moment is built in local time, and thirteen
  // times s stands for its milliseconds, which come back as a number.
  const moment = new Date(2024, 1, 29, 13, 5).getTime();
  expect(util.formatDate('29-02-2024 13:05', 'dd-MM-yyyy HH:mm', 'sssssssssssss')).toBe(moment);
  expect(util.formatDate(moment, 'sssssssssssss', 'dd-MMM-yyyy HH:mm')).toBe('29-Feb-2024 13:05');
  for (const [setting, pattern] of [
    ['DD-MON-YYYY', 'dd-MMM-yyyy'],
    ['DD/MM/YYYY', 'dd/MM/yyyy'],
    ['DD.MM.YYYY', 'dd.MM.yyyy'],
    // A birth date of 9 March would go out as 3 September.
    ['MM/DD/YYYY', 'dd-MMM-yyyy'],
  ]) {
    fernlight.plugin.userDateFormat = () => setting;
    expect(util.userDateFormat()).toBe(pattern);
  }
  // Half past midnight at +5:30 is 19:00 GMT on the day before, which is 14:00 at -5:00.
  expect(util.formatDate('00:30', 'HH:mm GMT+0530', 'HH:mm GMT-0500')).toBe('14:00');
});

test('a mask hides what it has no place for', () => {
  // X covers a character, 9 shows one, and other signs are put in between: 01022020 becomes
  // 01-02-2020. A value with more characters than the mask has places comes back whole.
  const cases = [
    ['XXXX9999', '87654321', 'XXXX4321'],
    ['99-99-9999', '01022020', '01-02-2020'],
    ['99-99', '12', '12-'],
    ['99', '123', '123'],
  ];
  for (const [mask, value, shown] of cases) expect(util.getMaskedValue(mask, value)).toBe(shown);
});
