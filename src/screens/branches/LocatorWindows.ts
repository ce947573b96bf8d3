/*
 * Sends markers to the phone's map plugin, either for a place selected in the search or for the
 * places of a tapped kind. Both paths end in `showOnPhone`, which takes the markers with the
 * plugin's field names.
 */
import type { PlaceKind } from '../../bank/branches.ts';
import { awaitPosition } from '../../kit/map/map.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { reportStep } from '../../shell/analytics.ts';
import { findNearby, kinds } from './nearby.ts';
import { locator } from './shared/screens.ts';

/** The locator for phones whose pages can't draw maps: it uses the phone's own map. */

export function LocatorWindows_Shown(): void {
  const { kind, place } = locator.given() ?? {};
  // When the screen is opened without a selected place, nothing is drawn until the customer taps a
  // kind.
  if (!kind || !place) return;
  const { NAME: locationName, LATTITUDE: locationLatitude, LONGITUDE: locationLongitude } = place;
  const { icon } = kinds[kind];
  showOnPhone([{ locationName, locationLatitude, locationLongitude, icon }]);
}

export const setAtmData = (): Promise<void> => showNearby('ATM');
export const setBranchData = (): Promise<void> => showNearby('BRM');
export const setCdmData = (): Promise<void> => showNearby('CDM');

/** Counts the customer's requests, because only the last one is shown. */
let turn = 0;

async function showNearby(kind: PlaceKind): Promise<void> {
  reportStep(kinds[kind].event);
  turn += 1;
  const own = turn;
  const here = await awaitPosition();
  // A later tap has raised `turn` during the wait, so this request gives way to it.
  if (own !== turn) return;
  // These limits replace those in `kinds`, so ATMs are sought within 12 km instead of 3. `needed`
  // counts all records of the kind before the distance test: a single record in total is refused,
  // even if it is close by.
  const places = await findNearby(kind, here ?? {}, { radius: 12, needed: 2 });
  if (!places) return;
  showOnPhone(
    places.map(({ BRANCH_NAME, ADDRESS, LATITUDE, LONGITUDE }) => ({
      locationName: BRANCH_NAME,
      locationDescription: ADDRESS,
      locationLatitude: LATITUDE,
      locationLongitude: LONGITUDE,
    })),
  );
}

function showOnPhone(markerInfo: object[]): void {
  fernlight.plugin.loadMap({ successCallback: '', failureCallback: '', markerInfo });
}
