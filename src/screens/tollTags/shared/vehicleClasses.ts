import { fernlight } from '../../../runtime/namespace.ts';
import { endBusy } from '../../../shell/busy.ts';
import { tell } from '../../../shell/question.ts';
import { callTags, sender } from './channel.ts';
import type { TagReply, Vehicle, VehicleClass } from './records.ts';

interface ClassQuery {
  /** Other answers are still to come. */
  more?: boolean;
  /** The customer can't go on without them, so he hears of every reason why there are none. */
  isNeeded?: boolean;
}

/** Fetches the classes of vehicles with their prices. */
export async function fetchVehicleClasses({ more, isNeeded }: ClassQuery = {}): Promise<void> {
  Qzr.vehicleClass = { vehicleClassArray: [] };
  const fields = sender({ byRecord: true, keepsDialCode: true });
  const request = fernlight.app.common.getFASTagReqWrapper('FastTagReq', fields)!;
  const reply = await callTags<TagReply>('FASTag_GetVehicleClass', request, { more });
  if (!reply) return;
  const { ErrorMessage, FastTagRes } = reply;
  const [first, second] = FastTagRes?.Response ?? [];
  const isGood = first?.STATUSCODE === '0';
  const [code, text] = isGood
    ? (['PLQ-ERROR-001', first.STATUS] as const)
    : (['PLQ-ERROR', ErrorMessage] as const);
  // An issuer who doesn't answer leaves what is known.
  if (isGood || !ErrorMessage) {
    const classes =
      (isGood && (second as { VECHICLECLASS?: VehicleClass[] } | undefined)?.VECHICLECLASS) || [];
    Qzr.vehicleClass.vehicleClassArray = classes;
    Qzr.FASTagDetails.VEHICLECLASS = classes;
  }
  const isMissing = isNeeded && !Qzr.FASTagDetails.VEHICLECLASS?.length;
  const reason = second ? undefined : text;
  if (!reason && !isMissing) return;
  endBusy();
  if (reason) await tell(code, reason);
  else if (first?.STATUS?.toLowerCase() === 'invalid mobilenumber') {
    await tell('PLQ-ERROR-001', 'Invalid Mobile Number');
  } else await tell('QZR-LOGIN-TECH');
}

/** What a vehicle's class is called and the least that its tag takes. */
export function classOf({ VEHICLECLASSID }: Vehicle): { name: string; least: string } {
  const classes: VehicleClass[] = Qzr.FASTagDetails.VEHICLECLASS ?? [];
  const known = classes.find((one) => one.VEHICLECLASSID === VEHICLECLASSID);
  if (known) return { name: known.VEHICLECLASSNAME, least: known.MININUMRECHARGEAMOUNT };
  const isCar = VEHICLECLASSID === '4';
  return isCar ? { name: 'Car / Jeep / Van', least: '10' } : { name: VEHICLECLASSID, least: '0' };
}
