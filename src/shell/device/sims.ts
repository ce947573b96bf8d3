import { askPhone, isForbidden } from '../../bridge/askPhone.ts';
import type { SimCard } from '../../bridge/services.ts';
import { fernlight } from '../../runtime/namespace.ts';
import type { Notice } from '../requests/callBank.ts';
import { isIOS } from './device.ts';

/** What a flow keeps about the phone's SIMs while it binds one of them. */
export interface SimRecord {
  /** "Y" when the phone tells its SIMs apart, so that the customer can choose one. */
  simPermission?: string;
  simDetails?: SimCard[];
  selectedSimInfo?: SimCard;
}

export type MobileDataSetting = `${'MAVROREG' | 'UPIREG'}_SIMBIN_MOBILEDATA_ONLY`;

export const noSim: Notice = ['PLQ-ERROR-001', 'SIM information not found. Please check the SIM setting'];

const noPermission =
  'Phone and SMS permission is denied. Please enable the phone and SMS permission in app setting and then try again.';

/** What the login says to a phone without a SIM, unless the bank has a text of its own. */
export const simFault = 'Technical error occurred';

/** Before this version, Android tells an app about one SIM only. */
const listsSimsSince = 5.1;

/**
 * What an iPhone says about its SIMs. Undefined if it has none. The answer may come in what the phone calls a
 * refusal.
 */
export async function findIosSims() {
  const { reply } = await askPhone('checkSIMAvailability', {});
  return 'SIM_AVAILABLE' in reply && reply.SIM_AVAILABLE === 'Y' ? reply : undefined;
}

/** Lists the SIMs of an Android phone. If the customer doesn't let the app see them, `refusal` says so. */
export async function listSims(): Promise<{ sims: SimCard[]; refusal?: string }> {
  const { reply } = await askPhone('getSubscriptionInfo', {});
  if (Array.isArray(reply)) return { sims: reply };
  return { sims: [], refusal: isForbidden(reply) ? noPermission : undefined };
}

/** Reads the phone's SIMs into the record. If there is none, returns what the customer should read. */
export async function readSims(record: SimRecord): Promise<Notice | undefined> {
  if (isIOS()) {
    const found = await findIosSims();
    if (!found) return noSim;
    record.simPermission = 'N';
    record.simDetails = found.simDetails;
    return undefined;
  }
  if (Number.parseFloat(fernlight.plugin.getAndroidversion()) < listsSimsSince) {
    record.simPermission = 'N';
    return undefined;
  }
  const { sims, refusal } = await listSims();
  if (sims.length === 0) return refusal ? ['PLQ-ERROR-001', refusal] : noSim;
  record.simPermission = 'Y';
  record.simDetails = sims;
  return undefined;
}

/** Stands for the phone's only SIM if the phone says no more about it. */
export function unknownSim(): SimCard {
  const unknown = 'NA';
  return {
    displayName: unknown,
    icc_id: unknown,
    slot: unknown,
    subscriptionId: unknown,
    imei: fernlight.plugin.deviceId(),
  };
}

const noMobileData = 'Please make sure you enable only mobile data for connection';
export const onWifi: Notice = ['PLQ-ERROR', `${noMobileData}.`];

/**
 * What keeps the chosen SIM from sending an SMS now. `mobileDataOnly` names the bank's setting that forbids
 * Wi-Fi on iOS.
 */
export async function findObstacle(
  { simPermission, selectedSimInfo }: SimRecord,
  mobileDataOnly: MobileDataSetting,
): Promise<Notice | undefined> {
  if (simPermission === 'Y') {
    const obstacle = await findSimObstacle(selectedSimInfo!.slot);
    if (obstacle) return obstacle;
  } else if (!isIOS()) {
    return undefined;
  }
  return findNetworkObstacle(inAppUpgrade.AppDetailsRes?.[mobileDataOnly] !== 'N');
}

/** What is wrong with the phone's connection. The bank may require an iPhone to use mobile data. */
export async function findNetworkObstacle(needsMobileData: boolean): Promise<Notice | undefined> {
  const { ok, reply } = await askPhone('device', {});
  const connection = (ok && reply.connectionType) || 'No-Connection';
  if (connection === 'No-Connection') {
    return isIOS() ? ['PLQ-ERROR-001', `${noMobileData} & check internet connection.`] : ['PLQ-NETWORKERROR'];
  }
  const isWifi = connection.toLowerCase() === 'wifi';
  return isWifi && isIOS() && needsMobileData ? onWifi : undefined;
}

async function findSimObstacle(slot: string | number): Promise<Notice | undefined> {
  const { ok, reply } = await askPhone('getSimStatus', { slot });
  // Not every phone can tell. Then the SMS shows whether the SIM works.
  const state = ok ? reply.status === 'Success' && reply.SimStatus : 'SIM_STATE_READY';
  if (state === 'SIM_STATE_NETWORK_LOCKED') {
    return ['PLQ-ERROR-001', `SIM is deactivated.${otherSim}`];
  }
  if (state !== 'SIM_STATE_READY') {
    return ['PLQ-ERROR-001', `Something went wrong with sim Configuraion..${otherSim}`];
  }
  const flight = await askPhone('getAirplaneMode', {});
  return flight.ok && flight.reply.AirplaneMode === 'ON'
    ? ['PLQ-ERROR-001', 'Flight Mode is ON. Please switch off flight mode to proceed']
    : undefined;
}

const otherSim = 'Please check the SIM Settigs or select other sim to proceed';
