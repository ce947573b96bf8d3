/*
 * Checks the text made from a stored login time, with midnight and noon on the 12-hour clock, an
 * empty value and an unreadable one.
 */
import { expect, test } from '@playwright/test';
import { lastLoginText } from '../../src/kit/sideMenu/lastLogin';

test('the last login reads like a date and a clock', () => {
  for (const [stored, shown] of [
    ['2024-03-05 14:07:09', '5 Mar 24, 2:07 PM'],
    ['2024-03-05 00:30:00', '5 Mar 24, 12:30 AM'],
    ['2024-12-31 12:05:59', '31 Dec 24, 12:05 PM'],
    ['', 'NA'],
    ['yesterday', ''],
  ]) {
    expect(lastLoginText(stored)).toBe(shown);
  }
});
