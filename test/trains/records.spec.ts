/*
 * Calls the functions that read the railway's codes and replies directly, without a page or a
 * bank. The first two tests cover what a customer sees of bookings, seats, days and stations, and
 * the last one how a whole reply becomes a verdict and a reason. Most inputs hold only the fields
 * that matter for the case and are cast to the full type.
 */
import { expect, test } from '@playwright/test';
import { readAnswer } from '../../src/bank/answers.ts';
import * as bank from '../../src/bank/railwayUsers.ts';
import { type RailwayAnswer, readRailway, type Stop } from '../../src/bank/trains.ts';
import type { BookingRecord, TicketPassenger } from '../../src/bank/trainTickets.ts';
import { berthOptions } from '../../src/screens/trains/shared/berths.ts';
import { arrivalDay, boardingDay } from '../../src/screens/trains/shared/journeyDays.ts';
import {
  bookingState,
  foodName,
  genderName,
  quotaName,
  seatOf,
} from '../../src/screens/trains/shared/records.ts';
import { railway } from '../../src/screens/trains/shared/state.ts';
import { stationText } from '../../src/screens/trains/shared/stations.ts';
import { placesOf } from '../../src/screens/trains/shared/trains.ts';

test('bookings, seats and codes are shown as the railway means them', () => {
  const state = (UPCOMING: string, CANCELLED: string) =>
    bookingState({ UPCOMING, CANCELLED } as BookingRecord);
  // A cancellation counts only while the journey lies ahead: 'Y' with 'Y' is CANCELLED, but 'N'
  // with 'Y' is COMPLETED.
  expect([state('Y', 'Y'), state('Y', ''), state('N', 'Y')]).toEqual(['CANCELLED', 'BOOKED', 'COMPLETED']);

  const seat = (currentStatus: string, currentBerthNo = '12', currentCoachId = 'S4') =>
    Object.values(seatOf({ currentStatus, currentBerthNo, currentCoachId } as TicketPassenger));
  // The number 12 is a berth for a confirmed passenger and the place in the queue for a waiting
  // one. A cancelled passenger gets neither, and '-' fills in for the missing kind of berth.
  expect(seat('CNF')).toEqual(['CNF', 'Coach S4, berth 12 (-)']);
  expect(seat('CAN')).toEqual(['CAN', '']);
  expect(seat('WL')).toEqual(['WL/12', '']);

  expect(['M', 'F', 'X'].map(genderName)).toEqual(['Male', 'Female', 'Transgender']);
  // An unknown code and an empty one both become '-'.
  expect(['V', 'Z', ''].map(foodName)).toEqual(['VEG', '-', '-']);
  expect(['GN', 'TQ', 'SS'].map(quotaName)).toEqual(['General', 'Tatkal', 'Ladies']);
});

test('seats, berths and stations are read from the replies of the railway', () => {
  // 'NOT AVAILABLE' must not pass for free because of the word in it. The count loses its leading
  // zeros, so 0042 becomes 42.
  const places = ['AVAILABLE-0042', 'RLWL12/WL5', 'REGRET', 'NOT AVAILABLE', 'TRAIN DEPARTED'].map(placesOf);
  expect(places.map(({ verdict, text }) => `${verdict}: ${text}`)).toEqual([
    'free: Available 42',
    'waiting: RLWL12/WL5',
    'none: Regret',
    'none: Not available',
    'none: Train departed',
  ]);
  // Departure plus duration gives the midnights that are passed: 10:00 and 10:05 make 20:05, the
  // same day; 20:15 and 31:00 make 51:15, two days later; 23:10 and 9:25 make 32:35, the next day.
  const arrivals = [
    ['10:00', '10hrs 5min'],
    ['20:15', '31hrs 0min'],
    ['23:10', '9hrs 25min'],
  ].map(([departure, duration]) => arrivalDay('30-Dec-2026', departure, duration));
  expect(arrivals).toEqual(['30-Dec-2026', '01-Jan-2027', '31-Dec-2026']);
  // A train that is under way for days passes the hour of its departure again.
  const stops = ['23:10', '00:35', '', '21:00', '22:30', '06:10'].map(
    (departureTime) => ({ departureTime }) as Stop,
  );
  // Each count is the number of stops up to the boarding point. A time earlier than the one before
  // it starts a new day: 00:35 after 23:10 leads to 31 December, and 06:10 after 22:30 to 1
  // January. The stop without a time changes nothing.
  const boardings = [0, 1, 2, 5, 6].map((count) =>
    boardingDay('30-Dec-2026', '22:00', stops.slice(0, count)),
  );
  expect(boardings).toEqual(['30-Dec-2026', '30-Dec-2026', '31-Dec-2026', '31-Dec-2026', '01-Jan-2027']);
  const berths = (codes?: string[]) => berthOptions(codes).map(({ val }) => val);
  // 'NP' is added where it is missing, never twice, and is the only choice if no codes are given.
  expect([berths(['LB']), berths(['LB', 'UB', 'NP']), berths()]).toEqual([
    ['LB', 'NP'],
    ['LB', 'UB', 'NP'],
    ['NP'],
  ]);
  // stationText looks codes up in this shared list, so it is set first. A state after the code is
  // dropped, an entry without a code is no obstacle, and an unknown code is shown as it is.
  railway().TrainDetails = ['MYSURU JN-MYS', 'KANPUR - CNB - UP', 'NOWHERE'];
  expect(['MYS', 'CNB', 'XYZ', ''].map(stationText)).toEqual(['MYSURU JN (MYS)', 'KANPUR (CNB)', 'XYZ', '']);
});

test('a reply is a success only if the railway did what was asked, and otherwise says why', () => {
  const errorMessage = 'Closed at night.';
  // A row without a verdict expects undefined, as such a reply settles nothing. A status of
  // 'failure' outweighs the code '0', and 'servererror' leaves the outcome open even with that
  // code.
  const answers: [answer: RailwayAnswer, verdict?: string, reason?: string][] = [
    [{ status: 'success', statusCode: '0' }, 'success'],
    [{ statusCode: '0' }, 'success'],
    [{ statusCode: '1', errorMessage }, 'failure', errorMessage],
    [{ statusCode: '7', errorMessage }, 'failure', errorMessage],
    [{ status: 'failure', statusCode: '0', errorMessage }, 'failure', errorMessage],
    [{ status: 'servererror', statusCode: '0' }],
    [{}],
  ];
  const said = answers.map(([answer]) => readRailway(answer));
  expect(said.map(({ verdict, reason }) => [verdict, reason])).toEqual(
    answers.map(([, verdict, reason = '']) => [verdict, reason]),
  );

  const startOf = (answer: object) => readAnswer(bank.startRegistration, answer as never).reason;
  // Other texts than these are written for developers.
  expect(startOf({ statusCode: '1', errorCode: 'VYL-ACTIONS-INFO', errorMessage })).toBe(errorMessage);
  expect(startOf({ statusCode: '1', errorCode: 'X1', errorMessage })).toBeUndefined();

  // An account is opened only if nothing besides the code says otherwise.
  const accounts: [answer: object, verdict?: string, reason?: string][] = [
    [{ statusCode: '0', Response: { status: 'Welcome.', error: '' } }, 'success', 'Welcome.'],
    [{ statusCode: '0', Response: { status: 'failure' } }, 'failure', ''],
    [{ statusCode: '0', Response: { error: 'Taken.' } }, 'failure', 'Taken.'],
    [{ statusCode: '1' }, 'failure', undefined],
    [{ statusCode: '0' }],
  ];
  for (const [applnResponse, verdict, reason] of accounts) {
    const { verdict: read, reason: why } = readAnswer(bank.registerUser, { applnResponse } as never);
    // An undefined reason and an empty one count as the same here.
    expect([read, why || '']).toEqual([verdict, reason ?? '']);
  }
});
