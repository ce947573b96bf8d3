import type { PlaceKind } from '../../../bank/branches.ts';
import { fernlight } from '../../../runtime/namespace.ts';
import { retrieve, store } from '../../../runtime/store.ts';
import { belongsTo } from '../../../shell/session/owners.ts';

/** A place as the search hands it to the map. */
export interface ChosenPlace {
  NAME: string;
  LATTITUDE: string;
  LONGITUDE: string;
}

let opener = '';

/** Where the map that opens now leads back to. Its own search comes back to it. */
export function homeOfMap(): string {
  const { prevscrid } = fernlight.data;
  if (![mapScreen, 'LocateUrBranch'].includes(prevscrid)) opener = prevscrid;
  return opener;
}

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
