import type { PlaceKind } from '../../../bank/branches.ts';
import { fernlight } from '../../../runtime/namespace.ts';
import { retrieve, store } from '../../../runtime/store.ts';
import { belongsTo } from '../../../shell/session/owners.ts';

/** A place as the search passes it to the map. */
export interface ChosenPlace {
  NAME: string;
  LATTITUDE: string;
  LONGITUDE: string;
}

let opener = '';

/** Returns the screen to go back to from the map. The map's own search doesn't count. */
export function homeOfMap(): string {
  const { prevscrid } = fernlight.data;
  if (![mapScreen, 'LocateUrBranch'].includes(prevscrid)) opener = prevscrid;
  return opener;
}

/** One kind of phone can't draw maps in a page. */
export const mapScreen = fernlight.data.devicetype === 'WIN8.1PHONE' ? 'LocatorWindows' : 'LocatorMenu';

belongsTo('session', { keys: ['ATMORCDM', 'MAPDETAILS'] });

/** Returns the place selected in the search, once only: the next visit starts around the phone. */
export function takeChosenPlace(): ChosenPlace | undefined {
  const text = retrieve('MAPDETAILS');
  store('MAPDETAILS', '');
  return text ? JSON.parse(text) : undefined;
}

export const chosenKind = (): PlaceKind | undefined => retrieve('ATMORCDM') || undefined;
