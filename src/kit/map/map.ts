import { loadOnce } from '../../runtime/loader/scripts.ts';
import { hide, show } from '../../runtime/page/visibility.ts';
import { askPosition, type Position } from '../../shell/device/position.ts';
import { ofPage } from '../../shell/navigation/leaving.ts';
import { tell } from '../../shell/question.ts';
import type { IconName } from '../../theme/icons.ts';

/** A marker on the map, and what a tap on it shows. */
export interface MarkedPlace extends Position {
  title: string;
  lines?: string[];
  icon?: IconName;
  action?: { label: string; run(): void };
}

export interface MapView {
  /** Where the phone is. */
  here?: Position;
  /** The map fits them all, with or without the phone. */
  places?: MarkedPlace[];
  /** How close the map is if there are no places: 12 shows a town, 15 a neighbourhood. */
  zoom?: number;
}

/** Draws a map into a `PlaceMap`, instead of the previous one. */
export async function showMap(id: ElementId, view: MapView): Promise<void> {
  loadStyle();
  // The widget is large; screens without a map don't wait for it.
  await loadOnce('../scripts/widgets/map.js');
  const box = document.getElementById(id);
  if (box) globalThis.drawPlaces(box, view);
}

/** Adds the phone to a map that is already there, without moving the map. */
export function addPhone(id: ElementId, here: Position): void {
  const box = document.getElementById(id);
  if (box) globalThis.markPhone(box, here);
}

/** Comes before the app's own style, which takes precedence. */
function loadStyle(): void {
  const href = '../scripts/container/leaflet.css';
  if (document.querySelector(`link[href="${href}"]`)) return;
  const link = document.createElement('link');
  link.rel = 'stylesheet';
  link.href = href;
  document.head.prepend(link);
}

const search = ofPage<Promise<Position | undefined>>();

/**
 * Where the phone is, if it can tell. Indoors that takes long, and customers have better things to do than wait for
 * it. So nothing is held up, and the page's `PhoneSearch` says what is happening.
 */
export function awaitPosition(): Promise<Position | undefined> {
  search.value ??= lookForPhone();
  return search.value;
}

async function lookForPhone(): Promise<Position | undefined> {
  show('phoneSearch');
  const { latitude, longitude } = (await askPosition({ background: true })) ?? {};
  hide('phoneSearch');
  search.value = undefined;
  return latitude && longitude ? { latitude, longitude } : undefined;
}

/** Where the phone is. Returns undefined after telling the customer that it can't be found. */
export async function findPhone(): Promise<Position | undefined> {
  const here = await awaitPosition();
  if (!here) await tell('PLQ-INFORMATION', ' Unable to Find Your Current Loaction ');
  return here;
}

declare global {
  var drawPlaces: (box: HTMLElement, view: MapView) => void;
  var markPhone: (box: HTMLElement, here: Position) => void;
}
