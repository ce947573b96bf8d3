/*
 * Runs the bridge's checks directly in the test process, with no page or browser. A proxy takes
 * the place of the container's Android object and records the name of whichever member is called,
 * while displayMessage records the codes of refusals. The first test goes through a table of
 * requests, and the second follows one mail along the ways its flag can send it. Both change
 * shared globals, so each test installs its own recorders first.
 */
import { expect, test } from '@playwright/test';
import '../../src/bridge/entries.ts';
import '../../src/bridge/mail.ts';
import { handToPhone } from '../../src/bridge/phone.ts';
import { fernlight, loader } from '../../src/runtime/namespace.ts';
import { answerDirectly } from '../requests.ts';

/**
 * Valid callbacks are spread into most cases, so that a request gets past the callback checks and
 * fails at the field under test.
 */
const names = { successCallback: 'app.done', failureCallback: 'app.failed' };
/**
 * This region is complete and goes out as it stands; the cases built on it spoil a single field.
 */
const region = { ...names, region: 'LATLONG', radius: 5, coordinates: '12.97,77.59' };
const mail = { ...names, body: 'b', recipientMailId: 'a@b.in', subject: 's', id: '1' };

/** Operation, request and the code that refuses it; without a code it goes out. */
const requests: [Parameters<typeof handToPhone>[0], unknown, string?][] = [
  ['device', 'text', 'VYL-CNT-077'],
  ['device', {}, 'VYL-CNT-166'],
  ['device', { successCallback: 'app.done', failureCallback: ' ' }, 'VYL-CNT-167'],
  ['executeSql', { executeQuery: 'DELETE', successCallback: '   ' }, 'VYL-CNT-166'],
  ['camera', { ...names, successCallback: '' }, 'VYL-CNT-166'],
  ['camera', names, 'VYL-CNT-168'],
  ['camera', { ...names, action: 'srcUrl' }, 'VYL-CNT-169'],
  ['camera', { ...names, action: 'srcBase64' }, 'VYL-CNT-170'],
  ['camera', { ...names, successCallback: '   ', action: 'base64' }],
  ['startUpdatingLocation', { ...names, periodicity: 'hourly' }, 'VYL-CNT-099'],
  ['startUpdatingLocation', { ...names, periodicity: 'intervalBased' }, 'VYL-CNT-125'],
  ['startUpdatingLocation', { ...names, periodicity: 'intervalBased', timeInterval: '5' }],
  ['geofencing', { ...region, region: '' }, 'VYL-CNT-176'],
  ['geofencing', { ...region, region: 'CITY' }, 'VYL-CNT-177'],
  ['geofencing', { ...names, region: 'COUNTRY', CountryList: [] }, 'VYL-CNT-178'],
  ['geofencing', { ...names, region: 'LATLONG', successCallback: '' }, 'VYL-CNT-179'],
  ['geofencing', { ...region, coordinates: '91,10' }, 'VYL-CNT-182'],
  ['geofencing', region],
  ['locationSelector', { radius: 'Infinity', nearbyplaces: [] }, 'VYL-CNT-180'],
  ['locationSelector', { radius: '5', nearbyplaces: [{ locationLatitude: 1 }] }, 'VYL-CNT-092'],
  ['locationSelector', { radius: '5', nearbyplaces: [] }],
  ['drivingDirection', { toLocation: '91,10' }, 'VYL-CNT-189'],
  ['drivingDirection', { toLocation: '12.97,77.59', fromLocation: '12.97' }, 'VYL-CNT-187'],
  ['drivingDirection', { toLocation: '-90,180' }],
  ['vibrate', { time: 0 }, 'VYL-CNT-132'],
];

test('a request that lacks something is refused with its own message and never reaches the phone', () => {
  const said: string[] = [];
  const sent: string[] = [];
  Object.assign(fernlight.util, { displayMessage: (code: string) => said.push(code) });
  globalThis.Android = new Proxy({}, { get: (_, member: string) => () => sent.push(member) });
  for (const [operation, request, code] of requests) {
    // The recorders hold on to these two arrays, so they are emptied in place and not replaced.
    said.length = sent.length = 0;
    // The result is true just when the request goes out. A vibration with time 0, for example,
    // gives false, one code and no call to the phone. The request's text is passed along to
    // identify the failing case.
    expect(handToPhone(operation, request), JSON.stringify(request)).toBe(!code);
    expect(said, JSON.stringify(request)).toEqual(code ? [code] : []);
    expect(sent).toHaveLength(code ? 0 : 1);
  }
});

test('a mail goes the way that its flag says', () => {
  const sent: string[] = [];
  // Refusals, bank requests and phone calls go into one list here, so the final comparison also
  // covers their order.
  Object.assign(fernlight.util, { displayMessage: (code: string) => sent.push(code) });
  Object.assign(loader, { startLoader: () => {} });
  answerDirectly(() => void sent.push('bank'));
  globalThis.Android = new Proxy({}, { get: (_, member: string) => () => sent.push(member) });
  // Four flags leave only three entries: "y" goes to the bank, "N" to the phone's mail program,
  // and the last two together yield a single refusal.
  for (const internal of ['y', 'N', 'x', '']) fernlight.plugin.mail({ ...mail, internal });
  expect(sent).toEqual(['bank', 'launchEmail', 'VYL-CNT-082']);
});
