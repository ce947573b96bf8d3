import { askPhone } from '../../bridge/askPhone.ts';
import type { SimCard } from '../../bridge/services.ts';
import { fernlight } from '../../runtime/namespace.ts';
import type { Notice } from '../callBank.ts';
import { isIOS } from '../device.ts';

/** What a flow keeps about the phone's SIMs while it binds one of them. */
export interface SimRecord {
  /** "Y" when the phone tells its SIMs apart, so that the customer can choose one. */
  simPermission?: string;
  simDetails?: SimCard[];
  selectedSimInfo?: SimCard;
}

export type MobileDataSetting = `${'MAVROREG' | 'UPIREG'}_SIMBIN_MOBILEDATA_ONLY`;

export const noSim: Notice = ['PLQ-ERROR-001', 'SIM information not found. Please check the SIM setting'];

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

/** Reads the phone's SIMs into the record. Returns whether there is one. */
export async function readSims(record: SimRecord): Promise<boolean> {
  if (isIOS()) {
    const found = await findIosSims();
    if (!found) return false;
    Object.assign(record, { simPermission: 'N', simDetails: found.simDetails });
    return true;
  }
  if (Number.parseFloat(fernlight.plugin.getAndroidversion()) < listsSimsSince) {
    record.simPermission = 'N';
    return true;
  }
  const { reply } = await askPhone('getSubscriptionInfo', {});
  if (!Array.isArray(reply) || reply.length === 0) return false;
  Object.assign(record, { simPermission: 'Y', simDetails: reply });
  return true;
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
  return isWifi && isIOS() && needsMobileData ? ['PLQ-ERROR', `${noMobileData}.`] : undefined;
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
