/*
 * Shows places as dots on a fresh map and lets a double tap set one further marker. Showing places
 * sets the module's map and markers, and recentring later replaces those markers with a single
 * blue dot. The captured position is stored at the tap and after each drag, and the popup's button
 * sends it on as JSON.
 */
import L from 'leaflet';
import { asCoordinates, dot, type MapPosition, newMap, positionOf } from './ground.ts';

/** The map of given places, on which the customer can also capture a position with a double tap. */

let map: L.Map | undefined;
let markers: L.Marker[] = [];
let captured: L.Marker | undefined;
let locationInfo: { latitude?: number; longitude?: number } = {};

export function showPosition(request: string): void {
  const places: MapPosition[] = JSON.parse(request).markerInfo;
  const bounds = L.latLngBounds(places.map(positionOf));
  // The bounds of an empty list aren't valid, so the map then opens at 0, 0 with zoom 2. Otherwise
  // the bounds give only the centre: latitudes 10 and 20 open at 15, and the zoom stays 16 however
  // far apart they are.
  const view = newMap(bounds.isValid() ? bounds.getCenter() : [0, 0], places.length > 0 ? 16 : 2);
  map = view;
  // The old marker went with the map that newMap removed.
  captured = undefined;
  markers = places.map((place, index) => {
    // Of three places, 0 and 1 are red and 2, the last, is blue.
    const marker = L.marker(positionOf(place), { icon: dot(index === places.length - 1 ? 'blue' : 'red') });
    return marker.bindPopup(asCoordinates(marker.getLatLng())).addTo(view);
  });
  addCentreButton(view);
  addHint(view);
  view.on('dblclick', ({ latlng }) => capture(view, latlng));
}

/** Called by the container after a tap on the centre button. */
export function getCurrentPosition(place: MapPosition): void {
  // Before the first showPosition there is no map, and the call does nothing.
  if (!map) return;
  for (const marker of markers) marker.remove();
  markers = [L.marker(positionOf(place), { icon: dot('blue') }).addTo(map)];
  map.panTo(positionOf(place));
}

function addCentreButton(view: L.Map): void {
  const control = new L.Control({ position: 'bottomright' });
  control.onAdd = () => {
    const box = L.DomUtil.create('div', 'leaflet-bar');
    box.id = 'locBtn';
    const button = L.DomUtil.create('button', 'map-centre', box);
    button.type = 'button';
    button.title = 'Click to recenter the map';
    button.addEventListener('click', () => markerLocation.getCurrLoc());
    L.DomEvent.disableClickPropagation(box);
    return box;
  };
  control.addTo(view);
}

/** Covers the map until the first tap. */
function addHint(view: L.Map): void {
  const hint = L.DomUtil.create('h1', 'map-hint', view.getContainer());
  hint.textContent = 'Double tap on the map to capture the location';
  hint.addEventListener('click', () => hint.remove());
  // Keeps a double tap on the hint from reaching the map, where it would capture a position.
  L.DomEvent.disableClickPropagation(hint);
}

function capture(view: L.Map, position: L.LatLng): void {
  captured?.remove();
  const marker = L.marker(position, {
    icon: dot('red'),
    draggable: true,
    title: asCoordinates(position, ', '),
  });
  const keep = () => {
    const { lat, lng } = marker.getLatLng();
    locationInfo = { latitude: lat, longitude: lng };
    marker.bindPopup(captureNote(marker.getLatLng()), { autoPanPaddingTopLeft: [56, 16] }).openPopup();
  };
  captured = marker.addTo(view).on('dragend', keep);
  keep();
}

/**
 * The six decimals are for display only: locationInfo keeps the unrounded numbers for the
 * container.
 */
function captureNote({ lat, lng }: L.LatLng): HTMLElement {
  const note = L.DomUtil.create('div', 'map-note');
  for (const line of [`Latitude: ${lat.toFixed(6)}`, `Longitude: ${lng.toFixed(6)}`]) {
    L.DomUtil.create('p', '', note).textContent = line;
  }
  const button = L.DomUtil.create('button', 'button button-primary', note);
  button.type = 'button';
  button.textContent = 'Get Location';
  button.addEventListener('click', fetchLocation);
  return note;
}

/** Gives the captured position to the container. */
export function fetchLocation(): void {
  markerLocation.fetchloc(JSON.stringify(locationInfo));
}
