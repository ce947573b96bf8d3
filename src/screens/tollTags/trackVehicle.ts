/*
 * Shows on a map the toll plazas that the selected vehicle has passed, together with the phone's
 * own position. Vehicles are fetched first, then the passages and the position are fetched side by
 * side, and whichever comes last completes the map. The position, the places and the latest
 * drawing are kept in the module so that the two can meet. Selecting another vehicle fetches its
 * passages anew.
 */
import { type TollPassage, trackVehicle, type Vehicle } from '../../bank/tollTags.ts';
import { offerRecords } from '../../kit/carousel/records.ts';
import { addPhone, findPhone, type MarkedPlace, showMap } from '../../kit/map/map.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { hide, showIf } from '../../runtime/page/visibility.ts';
import { chosenRecord } from '../../shell/chosenRecord.ts';
import type { Position } from '../../shell/device/position.ts';
import { findNetworkObstacle } from '../../shell/device/sims.ts';
import { getPreviousDateBasedOnCount } from '../../shell/formats/dates.ts';
import { returnToStart } from '../../shell/navigation/page.ts';
import { returnTo } from '../../shell/navigation/screens.ts';
import { tell } from '../../shell/question.ts';
import { askTags, screenOf } from './shared/channel.ts';
import { fetchVehicles, viewed } from './shared/customer.ts';

const way = { byRecord: true, keepsDialCode: true };
const vehicleInfo = screenOf('FASTagVehicleInfo');

let here: Position | undefined;
/** Where the selected vehicle has been, once that is known. */
let passed: MarkedPlace[] | undefined;
const map: ElementId = 'mapCol_col_div';
/**
 * The latest drawing of the map, which the phone's mark has to wait for.
 */
let drawing: Promise<void> | undefined;

export async function showTracking(): Promise<void> {
  const vehicles = await fetchVehicles(way);
  if (!vehicles || vehicles.length === 0) {
    // An empty list gets this message. After a failed fetch the customer is only taken back.
    if (vehicles) await tell('PLQ-ERROR-001', 'No Vehicle Details found');
    returnTo(vehicleInfo);
    return;
  }
  // The position in the list is shared with the vehicle info screen. If this list is shorter, say
  // 2 vehicles with position 3 remembered, the first one is selected.
  const start = vehicles[viewed.vehicle] ? viewed.vehicle : 0;
  offerRecords('trackVehicleCard', vehicles, {
    start,
    changed(vehicle) {
      viewed.vehicle = vehicles.indexOf(vehicle);
      void getVehicleTracking();
    },
  });
  if (await findNetworkObstacle(false)) {
    await tell('PLQ-NETWORKERROR');
    returnToStart();
    return;
  }
  // Locating the phone may take long, and the map can show the plazas without it.
  await Promise.all([getVehicleTracking(), markPhone()]);
}

/**
 * Does nothing more if the places aren't known yet: drawMap then includes the position when they
 * come. If they are known, the phone is added to the map already drawn.
 */
async function markPhone(): Promise<void> {
  here = await findPhone();
  if (!here || !passed) return;
  await drawing;
  if (passed.length > 0) addPhone(map, here);
  // Without plazas, the map still shows the whole country.
  else await drawMap();
}

function drawMap(): Promise<void> {
  drawing = showMap(map, { here, places: passed, zoom: 12 });
  return drawing;
}

export async function getVehicleTracking(): Promise<void> {
  const vehicle = chosenRecord<Vehicle>('trackVehicleCard');
  const query = {
    VEHICLENUMBER: vehicle?.VEHICLENUMBER ?? '',
    FROM_DT: getPreviousDateBasedOnCount(60),
    TO_DT: getPreviousDateBasedOnCount(0),
  };
  hide(map, 'noTrackDataRow', 'trackingFailed');
  // Keeps an answer without records apart from a failure, as either can leave no places to show.
  let hasNone = false;
  const noRecords = () => {
    hasNone = true;
  };
  const reply = await askTags(trackVehicle, query, { ...way, noRecords });
  // The customer may have selected another vehicle by then, which gets its own answer.
  if (vehicle !== chosenRecord('trackVehicleCard')) return;
  // Typed loosely because not every entry need be a passage. Those without a latitude are dropped
  // below.
  const entries: object[] | undefined = reply?.Response;
  passed = entries?.filter((entry): entry is TollPassage => 'LATITUDE' in entry).map(placeOf);
  showIf(!passed && !hasNone, 'trackingFailed');
  showIf(hasNone, 'noTrackDataRow');
  // An empty list of places still shows the map. Only undefined keeps it hidden.
  showIf(passed !== undefined, map);
  if (passed) await drawMap();
}

const placeOf = ({ LATITUDE, LONGITUDE, TOLLNAME, TOLLID, VEHICLENUMBER }: TollPassage): MarkedPlace => ({
  latitude: LATITUDE,
  longitude: LONGITUDE,
  title: `Toll Plaza Name : ${TOLLNAME}`,
  lines: [`Vehicle No : ${VEHICLENUMBER}`, `Toll ID : ${TOLLID}`],
  icon: 'toll',
});

export const backPressed = wayBack(() => returnTo(vehicleInfo));
