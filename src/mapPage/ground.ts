import L from 'leaflet';
import { mapService } from '../appconfig/bank.ts';

/** A position as the container and the screens write it. */
export interface MapPosition {
  locationLatitude: string | number;
  locationLongitude: string | number;
}

declare global {
  /** Given to the page by the container. */
  var markerLocation: { getCurrLoc(): void; fetchloc(position: string): void };
}

let shown: L.Map | undefined;

/** Replaces the last map with an empty one. */
export function newMap(centre: L.LatLngExpression, zoom: number): L.Map {
  shown?.remove();
  // A double tap belongs to the page.
  shown = mapIn('map_canvas', { doubleClickZoom: false }).setView(centre, zoom);
  return shown;
}

/** A map that shows no part of the world yet. */
export function mapIn(box: string | HTMLElement, options: L.MapOptions): L.Map {
  const map = L.map(box, options);
  map.attributionControl.setPrefix(false);
  // A zoom that is still moving would end on a map that has gone.
  map.on('unload', () => Object.assign(map, { _animatingZoom: false }));
  L.tileLayer(mapService.tiles, { attribution: mapService.attribution }).addTo(map);
  return map;
}

export const positionOf = (place: MapPosition): L.LatLng =>
  L.latLng(Number(place.locationLatitude), Number(place.locationLongitude));

/** Latitude and longitude, joined by a comma. */
export const positionFrom = (text: string): L.LatLng => {
  const [latitude, longitude] = text.split(',').map(Number);
  return L.latLng(latitude, longitude);
};

export const asCoordinates = ({ lat, lng }: L.LatLng, between = ','): string => `${lat}${between}${lng}`;

/** Blue is where the phone is, red any other place, green a place that is near. */
type Dot = 'blue' | 'red' | 'green';

export function dot(colour: Dot): L.DivIcon {
  return L.divIcon({ className: `map-dot map-dot-${colour}`, iconSize: [20, 20] });
}
