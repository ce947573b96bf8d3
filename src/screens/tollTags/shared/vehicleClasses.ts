import { listVehicleClasses, type Vehicle } from '../../../bank/tollTags.ts';
import { bankRecord } from '../../../shell/requests/records.ts';
import { askTags } from './channel.ts';

/** The classes of vehicles, with their prices. */
export const vehicleClasses = bankRecord('tollTags', async (options) => {
  const reply = await askTags(listVehicleClasses, {}, { byRecord: true, keepsDialCode: true, ...options });
  return reply?.VECHICLECLASS;
});

/** The name of a vehicle's class, and the minimum recharge of its tag. */
export function classOf({ VEHICLECLASSID }: Vehicle): { name: string; least: string } {
  const known = vehicleClasses.known()?.find((one) => one.VEHICLECLASSID === VEHICLECLASSID);
  if (known) return { name: known.VEHICLECLASSNAME, least: known.MININUMRECHARGEAMOUNT };
  const isCar = VEHICLECLASSID === '4';
  return isCar ? { name: 'Car / Jeep / Van', least: '10' } : { name: VEHICLECLASSID, least: '0' };
}
