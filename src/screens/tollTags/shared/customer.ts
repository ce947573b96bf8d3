import {
  listVehicles,
  type TagCustomer,
  type TagResponse,
  type Vehicle,
  type VehicleClass,
} from '../../../bank/tollTags.ts';
import { fernlight } from '../../../runtime/namespace.ts';
import { retrieve, store } from '../../../runtime/store.ts';
import { ask, tell } from '../../../shell/question.ts';
import { openScreen } from '../../../shell/screens.ts';
import { belongsTo } from '../../../shell/session/owners.ts';
import { finishPage } from '../../../shell/way.ts';
import { askTags, type Sender, screenOf } from './channel.ts';

/** The issuer's latest data about the customer. The dashboard clears it. */
interface TagDetails {
  CUSTOMERDETAILS?: TagCustomer[];
  VEHICLEDETAILS?: Vehicle[];
  VEHICLECLASS?: VehicleClass[];
}

export const tagDetails = (): TagDetails => Qzr.FASTagDetails;

/** Keeps the data from a verification. All screens show its balances. */
export function keepTagCustomer(Response: TagResponse<TagDetails>): void {
  const { CUSTOMERDETAILS = [], VEHICLEDETAILS }: TagDetails = Object.assign({}, ...Response.slice(1));
  Object.assign(Qzr.FASTagDetails, { CUSTOMERDETAILS, VEHICLEDETAILS });
}

export const isCompany = (): boolean => tagDetails().CUSTOMERDETAILS?.[0]?.CUSTOMERTYPE === '1';

/** The customer's vehicles. Asks the issuer if there are more of them than the app knows. */
export async function fetchVehicles(way?: Sender): Promise<Vehicle[] | undefined> {
  const { CUSTOMERDETAILS, VEHICLEDETAILS } = tagDetails();
  const total = Number.parseInt(CUSTOMERDETAILS?.[0]?.TOTALVEHICLES ?? '0', 10);
  const areAll = VEHICLEDETAILS && !(total > VEHICLEDETAILS.length);
  // The known vehicles can be selected even if the issuer doesn't answer.
  return areAll ? VEHICLEDETAILS : ((await refreshVehicles(way)) ?? VEHICLEDETAILS);
}

/** The same, always from the issuer. */
export async function refreshVehicles(way?: Sender): Promise<Vehicle[] | undefined> {
  const reply = await askTags(listVehicles, {}, way);
  if (reply) Qzr.FASTagDetails.VEHICLEDETAILS = reply.VEHICLEDETAILS ?? [];
  return reply && tagDetails().VEHICLEDETAILS;
}

belongsTo('customer', { globals: () => ({ vehicleInfoCardSwipeIndex: 0 }) });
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
