import { listVehicleClasses, type Vehicle, type VehicleClass } from '../../../bank/tollTags.ts';
import { callTags, tagCustomer, tagRequest } from './channel.ts';

interface ClassQuery {
  /** Other answers are still to come. */
  more?: boolean;
  /** The customer can't continue without the classes, so every failure is shown. */
  isNeeded?: boolean;
}

/** Fetches the classes of vehicles with their prices. */
export async function fetchVehicleClasses({ more, isNeeded }: ClassQuery = {}): Promise<void> {
  Qzr.vehicleClass = { vehicleClassArray: [] };
  const request = tagRequest(tagCustomer({ byRecord: true, keepsDialCode: true }));
  const noRecords = isNeeded ? undefined : () => keepClasses([]);
  const reply = await callTags(listVehicleClasses, request, { more, noRecords });
  const [, ...details] = reply?.FastTagRes?.Response ?? [];
  for (const { VECHICLECLASS } of details) if (VECHICLECLASS) keepClasses(VECHICLECLASS);
}

function keepClasses(classes: VehicleClass[]): void {
  Qzr.vehicleClass.vehicleClassArray = classes;
  Qzr.FASTagDetails.VEHICLECLASS = classes;
}

/** The name of a vehicle's class, and the minimum recharge of its tag. */
export function classOf({ VEHICLECLASSID }: Vehicle): { name: string; least: string } {
  const classes: VehicleClass[] = Qzr.FASTagDetails.VEHICLECLASS ?? [];
  const known = classes.find((one) => one.VEHICLECLASSID === VEHICLECLASSID);
  if (known) return { name: known.VEHICLECLASSNAME, least: known.MININUMRECHARGEAMOUNT };
  const isCar = VEHICLECLASSID === '4';
  return isCar ? { name: 'Car / Jeep / Van', least: '10' } : { name: VEHICLECLASSID, least: '0' };
}
