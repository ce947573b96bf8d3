import { mapService } from '../../appconfig/bank.ts';
import { askPhone } from '../../bridge/askPhone.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { busyWhile } from '../busy.ts';
import { logIntoPortal } from '../partners/shoppingLogin.ts';
import { tell } from '../question.ts';
import type { Notice } from '../requests/callBank.ts';
import { belongsTo } from '../session/owners.ts';
import { isIOS } from './device.ts';
import { askPosition } from './position.ts';

/** Milliseconds: the customer may be waiting for it, and older containers don't answer what they don't know. */
const patience = 10_000;

/** Asks the container's extension service for one fact. Empty if it has none. */
async function askFact(action: string, field: string): Promise<string> {
  const { ok, reply } = await askPhone('nativeServiceExt', { action }, { anywhere: true, patience });
  return (ok && reply[field]) || '';
}

/** The header of every request carries these. The last two are for iOS. */
export const headerFacts = { country: '', osVersion: '', model: '' };

export async function readIosFacts(): Promise<void> {
  headerFacts.osVersion = await askFact('GetIOSVersion', 'IOSVersion');
  headerFacts.model = await askFact('GetIPhoneModel', 'deviceName');
}

let isSearching = false;
belongsTo('customer', {
  // What the phone reports after the session is ignored.
  forget: () => {
    isSearching = false;
  },
});

/** Finds the country that the phone is in, if the bank needs to know it. */
export async function findOwnCountry(): Promise<void> {
  // "N", "Y", or the country that all requests name.
  const wanted = inAppUpgrade.AppDetailsRes?.EFRMCOUNTRYCODE || 'N';
  if (!['N', 'Y'].includes(wanted)) headerFacts.country = wanted;
  if (wanted !== 'Y' || isSearching || headerFacts.country) return;
  isSearching = true;
  // All requests name it, and a login may be quicker than the phone.
  const { latitude, longitude } = (await askPosition({ anywhere: true })) ?? {};
  if (latitude && longitude) await findCountry(`${latitude},${longitude}`);
  isSearching = false;
}

interface Place {
  address_components: { types: string[]; short_name: string }[];
}

async function findCountry(position: string): Promise<void> {
  const query = new URLSearchParams({
    key: GMAPKey,
    sensor: 'false',
    language: 'en',
    latlng: position,
    result_type: 'country',
  });
  try {
    const answer = await fetch(`${mapService.geocoding}?${query}`);
    const { status, results } = (await answer.json()) as { status: string; results: Place[] };
    if (status !== 'OK') return;
    const country = results[0]?.address_components.find(({ types }) => types.includes('country'));
    if (country) headerFacts.country = country.short_name;
  } catch {
    // The next visit to the login screen tries again.
  }
}

/** One position fix, for a container that wants to be asked early. */
export function getLocation(): void {
  void askPhone('getLocation', {});
}

const oldestIos = 13.4;
const iosTooOld: Notice = [
  'PLQ-ERROR-001',
  'UPI has been discontinued on iPhones having iOS version no. below 13.4 based on regulatory guidelines.',
];
const oldestAndroid = 6;
const androidTooOld: Notice = ['PLQ-INFORMATION', 'Kindly upgrade your Android version to use this feature'];

/**
 * Whether UPI may be used on this phone. If not, the customer has read why, provided that the phone has named its
 * system.
 */
export async function mayUseUpi(): Promise<boolean> {
  const { plugin } = fernlight;
  const isAllowed = isIOS()
    ? await busyWhile(isAllowedForUpi())
    : Number.parseFloat(plugin.getAndroidversion()) >= oldestAndroid;
  if (isAllowed === false) void tell(...(isIOS() ? iosTooOld : androidTooOld));
  return isAllowed === true;
}

/** Undefined if the phone doesn't name its system. Then nothing speaks against it either. */
async function isAllowedForUpi(): Promise<boolean | undefined> {
  const model = await askFact('GetIPhoneModel', 'deviceName');
  if (!model) return true;
  const [major, minor] = modelNumber(model);
  if (major !== 8 || minor === 4) return major >= 8;
  const version = await askFact('GetIOSVersion', 'IOSVersion');
  return version ? Number.parseFloat(version) >= oldestIos : undefined;
}

/** "iPhone8,4" and "iPhone 8,4" are generation 8, model 4; other devices have none. */
function modelNumber(model: string): [number, number] {
  const [, major = '0', minor = '0'] = model.match(/iPhone\s*(\d+)(?:,(\d+))?/) ?? [];
  return [Number(major), Number(minor)];
}

/** The partner's shopping pages log the customer in by the phone's id. */
export async function logIntoPortalByPhone(): Promise<void> {
  const deviceId = await askFact('GETDEVICEID', 'deviceId');
  if (deviceId) void logIntoPortal(deviceId);
}

publish(fernlight.app, { getLocation, getDeviceIDExt: logIntoPortalByPhone });
publish(fernlight.app.common, { getCountryLocation: findOwnCountry });
