/*
 * Draws places and the phone's position on a Leaflet map inside a given box. A drawing ends the
 * box's earlier map, sets the markers, frames them and then watches the box's size until the box
 * goes or is drawn again. The map is kept by its box, so the phone can be marked later without
 * another drawing. Pages reach both functions through globalThis.
 */
import L from 'leaflet';
import type { MapView, MarkedPlace } from '../kit/map/map.ts';
import { whenGone } from '../kit/page/gone.ts';
import { icon } from '../kit/sheet/newSheet.ts';
import { dot, mapIn } from '../mapPage/ground.ts';
import type { Position } from '../shell/device/position.ts';

/** The whole country, for a phone that doesn't know where it is. */
const country = L.latLng(22, 79);

const drawn = new WeakMap<HTMLElement, { map: L.Map; end(): void }>();

function drawPlaces(box: HTMLElement, { here, places = [], zoom = 15 }: MapView): void {
  // Leaflet throws if a container that still holds a map gets another, so the earlier one is
  // removed first.
  drawn.get(box)?.end();
  const isCalm = matchMedia('(prefers-reduced-motion)').matches;
  const map = mapIn(box, { zoomAnimation: !isCalm, fadeAnimation: !isCalm, markerZoomAnimation: !isCalm });
  const phone = here && pointOf(here);
  const marked = places.flatMap((place) => {
    const point = pointOf(place);
    return point ? [{ place, point }] : [];
  });
  for (const { place, point } of marked) {
    L.marker(point, { icon: pin(place), title: place.title })
      .bindPopup(noteOf(place), { autoPanPadding: [12, 12], maxWidth: 240 })
      .addTo(map);
  }
  if (phone) mark(phone, map);

  const frame = () => {
    // A view that isn't in front has no size; it gets its map when it comes.
    if (box.clientWidth === 0 || box.clientHeight === 0) return;
    // Leaflet remembers the size of its container. Without this, a box that was hidden or has
    // changed would be framed by its old size.
    map.invalidateSize({ animate: false });
    // Places decide the view before the phone does, so a distant phone may lie outside it. A
    // single place has bounds without extent, and maxZoom stops at 16 there. Without places, the
    // phone is centred at zoom, 15 by default.
    if (marked.length > 0) {
      const bounds = L.latLngBounds(marked.map(({ point }) => point));
      map.fitBounds(bounds, {
        // Beside the buttons that zoom.
        paddingTopLeft: [80, 56],
        paddingBottomRight: [32, 34],
        maxZoom: 16,
        animate: false,
      });
    } else map.setView(phone ?? country, phone ? zoom : 4, { animate: false });
  };
  frame();
  // A box that had no size at the first call gets its view from here, once it has one.
  const resized = new ResizeObserver(frame);
  resized.observe(box);

  const stay = whenGone(box, end);
  drawn.set(box, { map, end });
  function end(): void {
    stay();
    resized.disconnect();
    drawn.delete(box);
    map.remove();
  }
}

function mark(phone: L.LatLng, map: L.Map): void {
  L.marker(phone, { icon: dot('blue'), title: 'Current Location' })
    .bindPopup(textBlock('strong', 'You are here'))
    .addTo(map);
}

function markPhone(box: HTMLElement, here: Position): void {
  const { map } = drawn.get(box) ?? {};
  const phone = pointOf(here);
  if (map && phone) mark(phone, map);
}

/** Nothing where the bank has no position that can be read. */
function pointOf({ latitude, longitude }: Position): L.LatLng | undefined {
  // Numbers and strings are both read: "12.97" gives 12.97, while a missing or unreadable value
  // gives NaN and so no point. Zero is a valid degree, hence the test for finite numbers.
  const [lat, lng] = [latitude, longitude].map((degrees) => Number.parseFloat(String(degrees)));
  return Number.isFinite(lat) && Number.isFinite(lng) ? L.latLng(lat, lng) : undefined;
}

function pin({ icon: name = 'location' }: MarkedPlace): L.DivIcon {
  // The anchor lies at the middle of the 44 pixel width and 2 pixels above the lower edge, so the
  // pin's foot marks the place. The popup opens 40 pixels above that.
  return L.divIcon({
    className: 'map-pin',
    html: icon(name),
    iconSize: [44, 48],
    iconAnchor: [22, 46],
    popupAnchor: [0, -40],
  });
}

/** Whatever it says comes from outside, so it enters the page as text. */
function noteOf({ title, lines = [], action }: MarkedPlace): HTMLElement {
  const note = document.createElement('div');
  note.className = 'map-note';
  note.append(textBlock('strong', title), ...lines.filter(Boolean).map((line) => textBlock('p', line)));
  if (action) {
    const button = textBlock('button', action.label) as HTMLButtonElement;
    button.type = 'button';
    button.className = 'button button-secondary';
    button.addEventListener('click', action.run);
    note.append(button);
  }
  return note;
}

function textBlock(tag: string, text: string): HTMLElement {
  const block = document.createElement(tag);
  block.textContent = text;
  return block;
}

Object.assign(globalThis, { drawPlaces, markPhone });
