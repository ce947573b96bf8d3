import { offerRecords } from '../../kit/carousel/records.ts';
import { addPhone, findPhone, type MarkedPlace, showMap } from '../../kit/map/map.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import type { Position } from '../../shell/device/position.ts';
import { findNetworkObstacle } from '../../shell/device/sims.ts';
import { tell } from '../../shell/question.ts';
import { callTags, isBeforeLogin, screenOf, sender } from './shared/channel.ts';
import { fetchVehicles, tagDetails } from './shared/customer.ts';
import type { TagReply, TagResponse, TollPassage, Vehicle } from './shared/records.ts';

const way = { byRecord: true, keepsDialCode: true };
const vehicleInfo = screenOf('FASTagVehicleInfo');

let here: Position | undefined;
/** Where the vehicle in front has been, once that is known. */
let passed: MarkedPlace[] | undefined;
const map = 'mapCol_col_div';
let drawing: Promise<void> | undefined;

export async function showTracking(): Promise<void> {
  const vehicles = await fetchVehicles(way);
  if (!vehicles || vehicles.length === 0) {
    if (vehicles) await tell('PLQ-ERROR-001', 'No Vehicle Details found');
    fernlight.util.launchScreen(vehicleInfo, 10);
    return;
  }
  const start = vehicles[vehicleInfoCardSwipeIndex] ? vehicleInfoCardSwipeIndex : 0;
  offerRecords('trackVehicleCard', vehicles, { start, changed: follow });
  if (await findNetworkObstacle(false)) {
    await tell('PLQ-NETWORKERROR');
    // Without a login he may be on a phone that nobody has registered.
    if (isBeforeLogin()) fernlight.app.preFastagSessionBack();
    else fernlight.app.commonLaunchFirstPage();
    return;
  }
  // The phone may look for its place for long, and the plazas are there without it.
  await Promise.all([getVehicleTracking(), markPhone()]);
}

async function markPhone(): Promise<void> {
  here = await findPhone();
  if (!here || !passed) return;
  await drawing;
  addPhone(map, here);
}

function drawMap(): Promise<void> {
  drawing = showMap(map, { here, places: passed, zoom: 12 });
  return drawing;
}

function follow(vehicle: Vehicle): void {
  globalThis.vehicleInfoCardSwipeIndex = tagDetails().VEHICLEDETAILS!.indexOf(vehicle);
  void getVehicleTracking();
}

export async function getVehicleTracking(): Promise<void> {
  const { common } = fernlight.app;
  const place = vehicleInfoCardSwipeIndex;
  const { VEHICLENUMBER } = tagDetails().VEHICLEDETAILS![place];
  const request = {
    ...sender(way),
    VEHICLENUMBER,
    FROM_DT: common.getPreviousDateBasedOnCount(60),
    TO_DT: common.getPreviousDateBasedOnCount(0),
  };
  const reply = await callTags<TagReply>(
    'FASTag_GetVehicleTracking',
    common.getFASTagReqWrapper('FastTagReq', request)!,
  );
  const passages = reply && (await readPassages(reply));
  // The customer may have turned to another vehicle meanwhile, which has an answer of its own.
  if (place !== vehicleInfoCardSwipeIndex) return;
  showIf(!passages, 'trackingFailed');
  showIf(passages === 'none', 'noTrackDataRow');
  showIf(Array.isArray(passages), map);
  passed = Array.isArray(passages) ? passages.map(placeOf) : undefined;
  if (passed) await drawMap();
}

/** Where the vehicle has been: a list of its own only when there is something to show. */
async function readPassages(reply: TagReply): Promise<TollPassage[] | 'none' | undefined> {
  const { ErrorMessage, FastTagRes } = reply;
  const Response: object[] = FastTagRes?.Response ?? [];
  const [first] = Response as Partial<TagResponse[0]>[];
  const isRefused = Response.length === 1 && first.STATUSCODE === '1';
  if (ErrorMessage) await tell('PLQ-ERROR', ErrorMessage);
  else if (isRefused && first.STATUS?.toLowerCase() !== 'invalid mobilenumber') return 'none';
  else if (isRefused) await tell('PLQ-ERROR-001', 'Invalid Mobile Number');
  else if (Response.length > 1 || first?.STATUSCODE) {
    return Response.filter((entry): entry is TollPassage => 'LATITUDE' in entry);
  } else await tell('PLQ-ERROR-001', FastTagRes?.ErrorMessage || 'No data found');
  return undefined;
}

const placeOf = ({ LATITUDE, LONGITUDE, TOLLNAME, TOLLID, VEHICLENUMBER }: TollPassage): MarkedPlace => ({
  latitude: LATITUDE,
  longitude: LONGITUDE,
  title: `Toll Plaza Name : ${TOLLNAME}`,
  lines: [`Vehicle No : ${VEHICLENUMBER}`, `Toll ID : ${TOLLID}`],
  icon: 'toll',
});

export const backPressed = wayBack(() => fernlight.util.launchScreen(vehicleInfo, 10));
