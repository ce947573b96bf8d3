import type { PlaceKind } from '../../../kit/placeSearch/placeSearch';
import { fernlight } from '../../../runtime/namespace';
import { sessionMark } from '../../../runtime/server/mark';
import { retrieve, store } from '../../../runtime/store';
import { belongsTo } from '../../../shell/owners';

/** A place as the search hands it to the map. */
export interface ChosenPlace {
  NAME: string;
  LATTITUDE: string;
  LONGITUDE: string;
}

/** Where the map leads back to: a customer who is logged in stays so. */
export const homeOfMap = (): string => (sessionMark() ? 'LandingPage' : 'Login');

/** One kind of phone draws no maps in a page. */
export const mapScreen = fernlight.data.devicetype === 'WIN8.1PHONE' ? 'LocatorWindows' : 'LocatorMenu';

belongsTo('session', { keys: ['ATMORCDM', 'MAPDETAILS'] });

/** The place that the customer has chosen in the search. It counts once: the next visit begins around the phone. */
export function takeChosenPlace(): ChosenPlace | undefined {
  const text = retrieve('MAPDETAILS');
  store('MAPDETAILS', '');
  return text ? JSON.parse(text) : undefined;
}

export const chosenKind = (): PlaceKind | undefined => retrieve('ATMORCDM') || undefined;
