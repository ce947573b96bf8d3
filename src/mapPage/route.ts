/*
 * Draws the road between two draggable dots and fits the map to it. The first drawing starts at
 * once, and each finished drag asks the directions service again with both current positions. If
 * no way is found, the previous line stays and an alert appears.
 */
import L from 'leaflet';
import { mapService } from '../appconfig/bank.ts';
import { asCoordinates, dot, newMap, positionFrom } from './ground.ts';

/** The way by road between two places. Either end can be dragged elsewhere. */
export function route(request: string): void {
  const { fromLocation, toLocation } = JSON.parse(request);
  const origin = positionFrom(fromLocation);
  const map = newMap(origin, 10);
  const ends = [origin, positionFrom(toLocation)].map((place, index) =>
    L.marker(place, { icon: dot(index === 0 ? 'blue' : 'red'), draggable: true }).addTo(map),
  );
  const way = L.polyline([], { className: 'map-way' }).addTo(map);
  const draw = async () => {
    const points = await findWay(ends.map((end) => end.getLatLng()));
    if (points) map.fitBounds(way.setLatLngs(points).getBounds());
    else window.alert('No Route found');
  };
  for (const end of ends) end.on('dragend', draw);
  void draw();
}

async function findWay(ends: L.LatLng[]): Promise<L.LatLngTuple[] | undefined> {
  // The service takes longitude first, so latitude 10 and longitude 20 are swapped to give
  // "20,10".
  const places = ends.map(({ lat, lng }) => asCoordinates(L.latLng(lng, lat))).join(';');
  try {
    const answer = await fetch(`${mapService.directions}/${places}?overview=full&geometries=geojson`);
    const { routes } = await answer.json();
    return routes[0].geometry.coordinates.map(([longitude, latitude]: number[]) => [latitude, longitude]);
  } catch {
    // An empty list of routes also ends here, because reading the geometry of its first entry
    // throws.
    return undefined;
  }
}
