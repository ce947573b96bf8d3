import type { Demographics } from '../../../bank/kyc.ts';
import type { TagChoices, TagTransactionQuery } from '../../../bank/tollTags.ts';
import { screenWith } from '../../../shell/navigation/given.ts';
import { screenOf, type TagScreen } from './channel.ts';

/** What both twins of a screen are opened with: `tagRecharge().open(vehicle)`. */
const twins =
  <Given>(name: TagScreen) =>
  () =>
    screenWith<Given>(screenOf(name));

/** The vehicle whose tag the customer wants to recharge, as selected in the list. */
export interface ChosenVehicle {
  VEHICLENUMBER: string;
  /** Name of the class. */
  VEHICLECLASSID: string;
  MININUMRECHARGEAMOUNT: string;
  CURRENTBALANCE: string;
  TAGID: string;
}
export const tagRecharge = twins<ChosenVehicle>('FASTagRecharge');

/** The form for another vehicle, or the ordered tags. After a new order, these lead back to the home. */
export const newVehicle = twins<'form' | 'orders' | 'newOrder'>('FASTagAddNewVehicle');

export const statement = twins<Omit<TagTransactionQuery, 'NOOFTRANSACTION'>>('FASTagStatementHistory');

/** Opened with the bank's record of the customer, if the issuer's answer had it. */
export const registration = screenWith<Demographics | undefined>('FASTagNewRegistration');
export const registrationBeforeLogin = screenWith<TagChoices>('PreFASTagNewRegistration');
