import L from 'leaflet';
import { mapService } from '../appconfig/bank.ts';
import { dot, type MapPosition, newMap, positionOf } from './ground.ts';

/** The places within a radius of the phone, or of the point that the customer taps. */

let markers: L.Marker[] = [];

export function select(request: string, current: string): void {
  const { radius, nearbyplaces } = JSON.parse(request);
  const { locationlatitude, locationlongitude } = JSON.parse(current);
  const centre = L.latLng(Number(locationlatitude), Number(locationlongitude));
  const map = newMap(centre, 15);
  const show = (point: L.LatLng) => showAround(map, point, Math.trunc(radius), nearbyplaces);
  map.on('click', ({ latlng }) => show(latlng));
  show(centre);
}

function showAround(map: L.Map, point: L.LatLng, radius: number, places: MapPosition[]): void {
  for (const marker of markers) marker.remove();
  const near = places.map(positionOf).filter((place) => 1000 * kilometres(point, place) < radius);
  markers = [
    L.marker(point, { icon: dot('red'), zIndexOffset: 1000 }),
    ...near.map((place) => L.marker(place, { icon: dot('green') })),
  ];
  for (const marker of markers) void describe(marker.addTo(map));
  map.fitBounds(point.toBounds(2 * radius));
}

/** Says on a tap where a marker is, as soon as the address is known. */
async function describe(marker: L.Marker): Promise<void> {
  marker.bindPopup('Retriving details, Please wait !!!');
  const { lat, lng } = marker.getLatLng();
  const address = await addressOf(`${lat},${lng}`);
  const label = document.createElement('span');
  label.textContent = address ?? `Lat long : (${lat}, ${lng})`;
  marker.setPopupContent(label);
}

async function addressOf(latlng: string): Promise<string | undefined> {
  const query = new URLSearchParams({ sensor: 'false', language: 'en', latlng });
  try {
    const answer = await fetch(`${mapService.geocoding}?${query}`);
    const { status, results } = await answer.json();
    // The first result is the building; the second says where it is.
    return status === 'OK' ? results[1]?.formatted_address : undefined;
  } catch {
    return undefined;
  }
}

const kilometres = (one: L.LatLng, other: L.LatLng): number =>
  calculateDistance(one.lat, one.lng, other.lat, other.lng, 'K');

/** The distance between two positions in kilometres ("K") or miles. */
export function calculateDistance(
  latitude1: number,
  longitude1: number,
  latitude2: number,
  longitude2: number,
  unit: string,
): number {
  const metres = L.latLng(latitude1, longitude1).distanceTo([latitude2, longitude2]);
  return metres / (unit === 'K' ? 1000 : 1609.344);
}
