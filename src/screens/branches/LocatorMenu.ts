/*
 * Draws either the one place that the customer selected in the search or the places of one kind
 * around the phone. `locator.given()` decides which when the screen opens, and a tap on a kind
 * then starts a new lookup. `AtmFlag`, `here` and `turn` are shared by these paths: the current
 * kind, the last known position and the number of the latest request.
 */
import type { PlaceKind } from '../../bank/branches.ts';
import { awaitPosition, findPhone, type MarkedPlace, showMap } from '../../kit/map/map.ts';
import type { FoundPlace } from '../../kit/placeSearch/placeSearch.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { setText } from '../../runtime/page/text.ts';
import { reportStep } from '../../shell/analytics.ts';
import type { Position } from '../../shell/device/position.ts';
import { findNetworkObstacle } from '../../shell/device/sims.ts';
import { returnToStart } from '../../shell/navigation/page.ts';
import { tell } from '../../shell/question.ts';
import { getDir } from './directions.ts';
import { findNearby, kinds, type NearbyPlace } from './nearby.ts';
import { locator, placeFinder } from './shared/screens.ts';

const map: ElementId = 'mapCol_sec_col_div';
const buttons: Record<PlaceKind, ElementId> = { ATM: 'atmBTN', BRM: 'branchBTN', CDM: 'cdmBTN' };

/**
 * Both parts may be missing. Without a kind the screen starts with ATMs, and without a place it
 * looks around the phone.
 */
const { kind: wanted, place: found } = locator.given() ?? {};
let AtmFlag: PlaceKind = wanted ?? 'ATM';
let here: Position | undefined;
/** Counts the customer's requests, because only the last one is shown. */
let turn = 0;

export const backPressed = wayBack({}, { always: true });

export async function LocatorMenu_Shown(): Promise<void> {
  mark(AtmFlag);
  if (await findNetworkObstacle(false)) {
    await tell('PLQ-NETWORKERROR');
    returnToStart();
    return;
  }
  // This path leaves `here` unset, so the first kind tapped afterwards has to wait for the
  // position.
  if (found) {
    await ChosenMapdata(found);
    return;
  }
  here = await findPhone();
  // If the customer has tapped a kind by then, that one is shown.
  if (turn > 0) return;
  if (here) await showKind(AtmFlag);
  else await showMap(map, {});
}

export const setAtmData = (): Promise<void> => turnTo('ATM');
export const setBranchData = (): Promise<void> => turnTo('BRM');
export const setCdmData = (): Promise<void> => turnTo('CDM');

function turnTo(kind: PlaceKind): Promise<void> {
  reportStep(kinds[kind].event);
  return showKind(kind);
}

async function showKind(kind: PlaceKind): Promise<void> {
  AtmFlag = kind;
  // The button and caption change before anything is awaited, so the tap is answered at once.
  mark(kind);
  turn += 1;
  const own = turn;
  // The phone's position is still unknown if the customer came with a selected place, or has only just allowed it.
  here ??= await awaitPosition();
  // If ATMs are tapped and then branches while the position is awaited, the first call holds 1 and
  // `turn` is 2, so the first call stops here.
  if (own !== turn) return;
  // Without a position the distances become NaN, which is below no radius. `findNearby` then
  // returns no places, so no marker with directions is built without a starting point.
  const places = await findNearby(kind, here ?? {});
  // If there are no places, the customer has already been told why, and the map is still drawn
  // around the phone.
  await showMap(map, { here, places: places?.map(markerOf) });
}

function mark(kind: PlaceKind): void {
  for (const [one, id] of Object.entries(buttons)) {
    document.getElementById(id)?.setAttribute('aria-pressed', String(one === kind));
  }
  setText('ButtonText', kinds[kind].caption);
}

function markerOf({ BRANCH_NAME, ADDRESS, PINCODE = '', LATITUDE, LONGITUDE }: NearbyPlace): MarkedPlace {
  const place = { latitude: LATITUDE, longitude: LONGITUDE };
  return {
    ...place,
    title: BRANCH_NAME,
    lines: [ADDRESS, PINCODE],
    icon: kinds[AtmFlag].icon,
    action: { label: 'Directions', run: () => getDir(here!, place) },
  };
}

/** Shows the place selected in the search. */
function ChosenMapdata({ NAME, LATTITUDE, LONGITUDE }: FoundPlace): Promise<void> {
  // `FoundPlace` spells its latitude with a double T and `NearbyPlace` does not. Both are renamed
  // to the same marker fields.
  const place = { latitude: LATTITUDE, longitude: LONGITUDE, title: NAME, icon: kinds[AtmFlag].icon };
  return showMap(map, { places: [place] });
}

export function openSearch(): void {
  // The kept value has a kind but no place, so a visit that receives it looks around the phone
  // again.
  locator.keep({ kind: AtmFlag });
  placeFinder.open(AtmFlag);
}
