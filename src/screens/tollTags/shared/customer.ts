import { findRegisteredTags, type Known, listVehicles, type TagResponse } from '../../../bank/tollTags.ts';
import { fernlight } from '../../../runtime/namespace.ts';
import { retrieve, store } from '../../../runtime/store.ts';
import { ask, tell } from '../../../shell/question.ts';
import { bankRecord } from '../../../shell/records.ts';
import { openScreen } from '../../../shell/screens.ts';
import { belongsTo } from '../../../shell/session/owners.ts';
import { finishPage } from '../../../shell/way.ts';
import { askTags, callTags, channelCode, screenOf, tagCustomer } from './channel.ts';

/** The customer's vehicles, with the balances of their tags. */
export const tagVehicles = bankRecord('tollTags', async (options) => {
  const reply = await askTags(listVehicles, {}, { byRecord: true, keepsDialCode: true, ...options });
  return reply && (reply.VEHICLEDETAILS ?? []);
});

/** The customer's tags, with the outcome of requests for another vehicle number. */
export const registeredTags = bankRecord('tollTags', async (options) => {
  const { MOBILENUMBER, QZRCUSTOMERID } = tagCustomer({ keepsDialCode: true });
  const FastagFetchDetailsReq = {
    MOBILENUMBER,
    QZRCUSTOMERID,
    PARAM5: '',
    PARAM2: '',
    PARAM1: channelCode(),
    PARAM4: '',
    PARAM3: '',
  } as const;
  const reply = await callTags(findRegisteredTags, { FastagFetchDetailsReq }, options);
  return reply?.response?.[0].CHASSISDETAILS;
});

/** Keeps the data from a verification, which may not have all vehicles. */
export function keepTagCustomer(Response: TagResponse<Known>): void {
  const { CUSTOMERDETAILS, VEHICLEDETAILS: vehicles }: Partial<Known> = Object.assign({}, ...Response);
  const [customer] = CUSTOMERDETAILS ?? [];
  store('PreFasTagCustDetails', customer ?? {});
  const areAll = !(Number(customer?.TOTALVEHICLES) > Number(vehicles?.length));
  tagVehicles.keep(areAll ? vehicles : undefined);
}

export const isCompany = (): boolean => retrieve('PreFasTagCustDetails')?.CUSTOMERTYPE === '1';

belongsTo('session', {
  globals: () => ({ vehicleInfoCardSwipeIndex: 0 }),
  forget: () => tagVehicles.keep(undefined),
});
declare global {
  /** Index of the vehicle viewed last, for its card and its map. */
  var vehicleInfoCardSwipeIndex: number;
}

/** Opens the home, unless a vehicle's number has to be checked first and the customer agrees to that. */
export async function openTagHome({ STATUSCODE, STATUS }: TagResponse[0]): Promise<void> {
  if (STATUSCODE === '2') {
    const agreed = await ask(STATUS, { yes: '\u00a0Proceed\u00a0', no: '\u00a0Cancel\u00a0' });
    await fernlight.app.launchVRNValidationfromLogin(agreed);
  } else openScreen(screenOf('FASTagHome'));
}

/** Opens the screen for another vehicle, or the status of those already ordered. That screen returns to `back`. */
export function openNewVehicle(back: string, showsOrdered = false): void {
  store('VehicleStatusBack', back);
  store('showVehicleStatusDiv', showsOrdered);
  openScreen(screenOf('FASTagAddNewVehicle'));
}

/** The vehicle whose tag the customer wants to recharge, as selected in the list. */
export interface ChosenVehicle {
  VEHICLENUMBER: string;
  /** Name of the class. */
  VEHICLECLASSID: string;
  MININUMRECHARGEAMOUNT: string;
  CURRENTBALANCE: string;
  TAGID: string;
}

export const vehicleToRecharge = (): ChosenVehicle | undefined => retrieve('SELECTED_VEHICLE') || undefined;

/** The customer has an account with the issuer now, though no tag yet. */
export function registered(): void {
  finishPage();
  openScreen(screenOf('FASTagHome'));
  void tell(
    'PLQ-INFORMATION',
    'Congratulations!. Your FASTag account created successfully. Use Add new vehicle option to apply for Tag.',
  );
}
