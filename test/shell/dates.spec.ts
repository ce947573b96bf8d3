/*
 * Checks how the bank's dates are read and shown, for days, moments and the last login. Many
 * spellings go through the readers, and text that isn't a real date comes out empty, as NaN or
 * unchanged, depending on the function. The last test moves the process through time zones to show
 * that the bank's zone decides.
 */
import { lastLoginText } from '../../src/kit/sideMenu/lastLogin.ts';
import { bankTime } from '../../src/runtime/formats/bankNow.ts';
import { dayText, momentText, readDay, readMoment } from '../../src/runtime/formats/days.ts';
import { formatDateString } from '../../src/shell/formats/dates.ts';
import { expect, test } from '../desk.ts';

test('days are read in every form in which the bank writes them', () => {
  // A day that doesn't exist gives an empty text; 31-02-1990 must not roll over into March.
  const cases: [written: string, shown: string][] = [
    ['1990-09-05', '05/09/1990'],
    ['1990-09-05T00:00:00.000', '05/09/1990'],
    ['1990-09-05 00:00:00.0', '05/09/1990'],
    ['05-Sep-1990', '05/09/1990'],
    ['05/09/1990', '05/09/1990'],
    ['5-9-1990', '05/09/1990'],
    ['19900905', '05/09/1990'],
    ['31-02-1990', ''],
    ['', ''],
  ];
  for (const [written, shown] of cases) {
    expect(formatDateString(written), written).toBe(shown);
  }
  expect(readDay(19900905)).toEqual(new Date(1990, 8, 5));
});

test('a moment is read with or without seconds, and with one digit or two', () => {
  const cases: [written: string, moment: string][] = [
    ['05/09/2026 17:00:09', '2026-09-05T17:00:09'],
    ['5/9/2026 9:05', '2026-09-05T09:05:00'],
    ['2026-09-05', '2026-09-05T00:00:00'],
    ['05-OCT-2026 10:11:12', '2026-10-05T10:11:12'],
    ['5 Oct 2026 10:11', '2026-10-05T10:11:00'],
  ];
  for (const [written, moment] of cases) {
    expect(readMoment(written), written).toBe(new Date(moment).getTime());
  }
  expect(readMoment('17:00')).toBeNaN();
});

test('a customer reads days and moments in one form', () => {
  // A time of exactly midnight is left out, as if the bank had given a day alone, while five past
  // is shown as 12:05am. What can't be read is returned as written.
  const cases: [written: string, shown: string][] = [
    ['05-SEP-2026', '5 Sep 2026'],
    ['2026-09-05T00:05:00.000', '12:05am on 5 Sep 2026'],
    ['1988-08-14 00:00:00.0', '14 Aug 1988'],
    ['14/08/1988 12:00:00 AM', '14 Aug 1988'],
    ['24/12/2026, 3:22:26 pm', '3:22pm on 24 Dec 2026'],
    ['24/12/2026-3:22:26 am', '3:22am on 24 Dec 2026'],
    ['24/12/2026, 12:05:00 pm', '12:05pm on 24 Dec 2026'],
    ['5-9-2026 12:30', '12:30pm on 5 Sep 2026'],
    ['5 Sep 2026', '5 Sep 2026'],
    // Only looks like a day.
    ['05-Sep-2026 to 05-Oct-2026', '05-Sep-2026 to 05-Oct-2026'],
    ['31-02-2026', '31-02-2026'],
    ['20260905', '20260905'],
    ['01-02-1234', '01-02-1234'],
  ];
  for (const [written, shown] of cases) expect(momentText(written), written).toBe(shown);
});

test('wherever the phone is, days and times are those of the bank', () => {
  const moment = '2026-12-24T18:45:00.000Z';
  // The moment is 18:45 UTC, which is 00:15 on the 25th in the bank's zone, 5:30 ahead. The mark
  // IST is added where the phone's own zone differs.
  const zones = { 'Pacific/Honolulu': ' IST', UTC: ' IST', 'Asia/Tokyo': ' IST', 'Asia/Kolkata': '' };
  for (const [zone, mark] of Object.entries(zones)) {
    // Node applies a new TZ to dates from then on, so one process can play four phones.
    process.env.TZ = zone;
    const now = bankTime(new Date(moment));
    const lastLogin = lastLoginText('2026-12-24 14:07:09');
    const shown = [momentText(moment), dayText(moment, now), dayText('24-Dec-2026', now), lastLogin];
    expect(shown, zone).toEqual([
      `12:15am${mark} on 25 Dec 2026`,
      'Today',
      'Yesterday',
      `24 Dec 26, 2:07 PM${mark}`,
    ]);
  }
});
