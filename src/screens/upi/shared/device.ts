import { upi } from '../../../appconfig/bank/upi.ts';
import { mapService } from '../../../appconfig/bank.ts';
import type { SimCard } from '../../../bridge/services.ts';
import { waitForever, watchScreen } from '../../../runtime/loader/watch.ts';
import { fernlight } from '../../../runtime/namespace.ts';
import { isFromEndedSession, sessionMark } from '../../../runtime/server/mark.ts';
import { busyWhile } from '../../../shell/busy.ts';
import { isIOS } from '../../../shell/device/device.ts';
import { askPosition } from '../../../shell/device/position.ts';
import {
  findNetworkObstacle,
  onWifi,
  readSims,
  type SimRecord,
  unknownSim,
} from '../../../shell/device/sims.ts';
import { openScreen } from '../../../shell/navigation/screens.ts';
import { tell } from '../../../shell/question.ts';

/** What every request with a proof of identity says about the phone. */
export interface DeviceData {
  devicePlugInfo: SimCard[];
  osVersion: string;
}

export const osVersion = (): string => (isIOS() ? 'NA' : fernlight.plugin.getAndroidversion());

export async function deviceData(): Promise<DeviceData> {
  const known: SimRecord = {};
  if (!isIOS()) await busyWhile(readSims(known));
  return { devicePlugInfo: known.simDetails ?? [unknownSim()], osVersion: osVersion() };
}

/**
 * Finds the phone's position, for the requests that send it. If the phone can't tell, they go without. Returns false
 * after telling the customer to check the GPS setting. `always` asks even if the bank doesn't want to know.
 */
export async function locate({ always = false } = {}): Promise<boolean> {
  Qzr.UPIDetails.geoLocation = '';
  Qzr.UPIDetails.geoAddress = '';
  if (!always && Qzr.UPIDetails.settings.UPILocationallow === 'N') return true;
  const reply = await busyWhile(askPosition());
  if (!reply) return true;
  const { latitude, longitude } = reply;
  const isKnown = latitude !== undefined && longitude !== undefined;
  const session = sessionMark();
  const hasLeft = watchScreen();
  const found = isKnown && (await busyWhile(findPlace(`${latitude},${longitude}`)));
  // As with the bank's answers, what a session or a screen has asked for ends with it.
  if (isFromEndedSession(session) || hasLeft()) return waitForever();
  if (!found) {
    await tell('PLQ-ERROR-001', 'Unable to fetch your location. check your GPS setting.');
    return false;
  }
  Qzr.UPIDetails.geoLocation = found.geoLocation;
  Qzr.UPIDetails.geoAddress = found.geoAddress;
  return true;
}

interface Place {
  formatted_address: string;
  geometry: { location: { lat: number; lng: number } };
}

/** Milliseconds to wait for the map service. The customer has already typed their PIN by then. */
const patience = 15_000;

/** The address that the map service finds there, and its position. */
async function findPlace(latlng: string): Promise<{ geoLocation: string; geoAddress: string } | undefined> {
  const query = new URLSearchParams({ key: GMAPKey, sensor: 'false', latlng });
  try {
    const answer = await fetch(`${mapService.geocoding}?${query}`, {
      signal: AbortSignal.timeout(patience),
    });
    if (!answer.ok) return undefined;
    const { results = [] } = (await answer.json()) as { results?: Place[] };
    const [place] = results;
    const position = place?.geometry?.location;
    return position && place.formatted_address
      ? { geoLocation: `${position.lat},${position.lng}`, geoAddress: place.formatted_address }
      : { geoLocation: upi.fallbackPosition, geoAddress: upi.fallbackPlace };
  } catch {
    return undefined;
  }
}

/** Whether the payment network's library can be reached now. If not, tells the customer why. */
export async function reachesLibrary(): Promise<boolean> {
  if (!isIOS()) return true;
  const obstacle = await busyWhile(
    findNetworkObstacle(inAppUpgrade.AppDetailsRes?.UPITXN_MOBILEDATA_ONLY === 'Y'),
  );
  if (!obstacle) return true;
  await tell(...obstacle);
  // The customer must switch off the Wi-Fi and begin again.
  if (obstacle === onWifi) openScreen('LandingPage');
  return false;
}

export const position = (): { GeoLocation?: string } => {
  const { geoLocation } = Qzr.UPIDetails;
  return geoLocation ? { GeoLocation: geoLocation } : {};
};
