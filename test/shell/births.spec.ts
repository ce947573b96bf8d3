/*
 * Checks how birth dates turn into an age, a yes or no on being a minor, and eight digits.
 */
import { ageOf, isMinor, writeBirth } from '../../src/shell/formats/births.ts';
import { expect, test } from '../desk.ts';

test('birth dates are read in every form, and customers are adults on their eighteenth birthday', () => {
  // Months count from 0, so this is 23 December 2026: a birth on 23-Dec-2008 gives 18, one a day
  // later 17. Text that can't be read counts as a minor's.
  const today = new Date(2026, 11, 23);
  const leapDay = new Date(2028, 1, 29);
  expect([
    isMinor('23-Dec-2008', today),
    isMinor('24/12/2008', today),
    isMinor('2008-12-24 00:00:00.0', today),
    isMinor('01-Mar-2010', leapDay),
    isMinor('soon', today),
  ]).toEqual([false, true, true, false, true]);
  expect(['23-Dec-2008', '24/12/2008', ''].map((birth) => ageOf(birth, today))).toEqual([18, 17, undefined]);
  const forms = ['1990-05-01', '1990-05-01 10:30:00', '01-May-1990', '01/05/1990', ''];
  expect(forms.map((form) => writeBirth(form))).toEqual([...Array(4).fill('19900501'), '']);
});
