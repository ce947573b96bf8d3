import type { MessageCode } from '../runtime/messages.ts';
import { fernlight, publish } from '../runtime/namespace.ts';
import { getFloat, isNull } from '../runtime/values.ts';

// biome-ignore lint/suspicious/noExplicitAny: each service has fields of its own.
export type Fields = Record<string, any>;

type Rule = (request: Fields, field: string) => boolean;

/** A field, what it must be, and the message that says it isn't. */
export type FieldCheck = [field: string, rule: Rule, code: MessageCode];

const present: Rule = (request, field) => Object.hasOwn(request, field);
const filled: Rule = (request, field) => !isNull(request[field]);
const named: Rule = (request, field) => String(request[field] ?? '').trim() !== '';
const positive: Rule = (request, field) => (getFloat(request[field]) ?? 0) > 0;
const place: Rule = (request, field) => isPlace(request[field]);

/** The rule applies only if another field has one of the values. */
const when =
  (other: string, values: string[], rule: Rule): Rule =>
  (request, field) =>
    !values.includes(request[other]) || rule(request, field);

const every = (rule: Rule, codes: Record<string, MessageCode>): FieldCheck[] =>
  Object.entries(codes).map(([field, code]) => [field, rule, code]);

const given = (codes: Record<string, MessageCode>): FieldCheck[] => [
  ...every(present, codes),
  ...every(filled, codes),
];

const success = { successCallback: 'VYL-CNT-166' } as const;
const both = { ...success, failureCallback: 'VYL-CNT-167' } as const;

export const successName = every(named, success);
export const bothNames = every(named, both);

export const cameraChecks: FieldCheck[] = [
  ...every(filled, { ...both, action: 'VYL-CNT-168' }),
  ['fileName', when('action', ['srcUrl', 'save'], filled), 'VYL-CNT-169'],
  ['htmlId', when('action', ['srcUrl', 'srcBase64'], filled), 'VYL-CNT-170'],
];

const periodicities = ['', 'none', 'onChange', 'intervalBased'];

export const locationChecks: FieldCheck[] = [
  ...bothNames,
  [
    'periodicity',
    ({ periodicity }) => periodicities.includes(String(periodicity ?? '').trim()),
    'VYL-CNT-099',
  ],
  [
    'timeInterval',
    when(
      'periodicity',
      ['intervalBased'],
      (request) => present(request, 'distanceInterval') || present(request, 'timeInterval'),
    ),
    'VYL-CNT-125',
  ],
];

const country = (rule: Rule) => when('region', ['COUNTRY'], rule);
const circle = (rule: Rule) => when('region', ['LATLONG'], rule);
const area = (rule: Rule): FieldCheck[] => [
  ['CountryList', country(rule), 'VYL-CNT-178'],
  ['radius', circle(rule), 'VYL-CNT-179'],
  ['coordinates', circle(rule), 'VYL-CNT-181'],
];

const appId = { appId: 'VYL-CNT-183' } as const;

/** Checks that screens can also run directly. */
export const validators = {
  validatemail: [
    ...every(present, both),
    ...every(filled, {
      ...both,
      body: 'VYL-CNT-172',
      recipientMailId: 'VYL-CNT-173',
      subject: 'VYL-CNT-174',
      id: 'VYL-CNT-175',
    }),
  ],
  validategeofencing: [
    ...every(present, { ...both, region: 'VYL-CNT-176' }),
    ...area(present),
    ...every(filled, { ...both, region: 'VYL-CNT-176' }),
    ...area(filled),
    ['region', ({ region }) => region === 'COUNTRY' || region === 'LATLONG', 'VYL-CNT-177'],
    [
      'CountryList',
      country(({ CountryList }) => Array.isArray(CountryList) && CountryList.length > 0),
      'VYL-CNT-178',
    ],
    ['radius', circle(positive), 'VYL-CNT-180'],
    ['coordinates', circle(place), 'VYL-CNT-182'],
  ],
  validategetInstructions: given({ ...both, ...appId }),
  validateSignature: given(both),
  validateVoice: given(both),
  validateAppStatus: given(both),
  validateFileEncDesc: given({
    key: 'VYL-CNT-184',
    srcFilePath: 'VYL-CNT-190',
    destFilePath: 'VYL-CNT-191',
  }),
  validatevibrate: [
    ['time', filled, 'VYL-CNT-185'],
    ['time', positive, 'VYL-CNT-132'],
  ],
  validateareaselector: [
    ...given({ radius: 'VYL-CNT-179', nearbyplaces: 'VYL-CNT-192' }),
    ['radius', positive, 'VYL-CNT-180'],
    [
      'nearbyplaces',
      ({ nearbyplaces }) => Array.isArray(nearbyplaces) && nearbyplaces.every(hasCoordinates),
      'VYL-CNT-092',
    ],
  ],
  validaterouteplugin: [
    ['toLocation', filled, 'VYL-CNT-188'],
    ['fromLocation', (request, field) => !filled(request, field) || place(request, field), 'VYL-CNT-187'],
    ['toLocation', place, 'VYL-CNT-189'],
  ],
  validateremoteDebug: [['debug', filled, 'VYL-CNT-194']],
  validateupgradeApp: every(filled, appId),
} satisfies Record<string, FieldCheck[]>;

/** Whether a request may go to the phone. If a check fails, the customer reads the first one's message. */
export function passes(request: unknown, checks: FieldCheck[]): boolean {
  const fields = isRequest(request) ? request : {};
  const failed = checks.find(([field, rule]) => !rule(fields, field));
  if (failed) fernlight.util.displayMessage(failed[2]);
  return !failed;
}

export function isRequest(request: unknown): request is Fields {
  return typeof request === 'object' && request !== null;
}

export function isNamed(appName: unknown): boolean {
  return passes({ appId: appName }, validators.validateupgradeApp);
}

function validateinrange(min: number, value: unknown, max: number): boolean {
  const number = String(value ?? '').trim() === '' ? null : getFloat(value);
  return number !== null && number >= min && number <= max;
}

const isPoint = (latitude: unknown, longitude: unknown): boolean =>
  validateinrange(-90, latitude, 90) && validateinrange(-180, longitude, 180);

/** A latitude and a longitude, joined by a comma. */
function isPlace(text: unknown): boolean {
  const parts = String(text ?? '').split(',');
  return parts.length === 2 && isPoint(parts[0], parts[1]);
}

function hasCoordinates(entry: Fields | null): boolean {
  return isPoint(entry?.locationLatitude, entry?.locationLongitude);
}

const published = Object.fromEntries(
  Object.entries(validators).map(([name, checks]) => [name, (request: unknown) => passes(request, checks)]),
);

publish(fernlight.plugin, {
  ...published,
  validatelaunchApp: isNamed,
  validatesubappDelete: isNamed,
  validategetCurrentVersion: isNamed,
  successcallvalidate: (request: Fields): boolean => named(request, 'successCallback'),
  failurecallvalidate: (request: Fields): boolean => named(request, 'failureCallback'),
  validateinrange,
});
