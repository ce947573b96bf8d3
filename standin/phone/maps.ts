/*
 * Opens the map page in a web view and calls the function there that fits the request: show a
 * place, draw a route or select an area. Nothing on the page is touched before its load event. A
 * picked position comes back through fetchloc, which closes the web view with the parsed result.
 */
import { listener, type Request } from './answer.ts';
import { state } from './state.ts';
import { leaveWebView, openWebView } from './webView.ts';

interface MapPage {
  markerLocation: { getCurrLoc(): void; fetchloc(position: string): void };
  showPosition(request: string): void;
  getCurrentPosition(place: object): void;
  initializmap: { route(request: string): void; select(request: string, current: string): void };
}

/** Opens the app's map page and lets it show what was asked for. */
const onMap = (show: (page: MapPage, request: string) => void) =>
  listener((request: Request) => {
    const frame = openWebView({ ...request, URL: '/screens/Map.html', titleText: 'Map' });
    frame.addEventListener('load', () => {
      const page = frame.contentWindow as unknown as MapPage;
      page.markerLocation = {
        getCurrLoc: () => page.getCurrentPosition(here('locationLatitude', 'locationLongitude')),
        fetchloc: (position) => leaveWebView(JSON.parse(position)),
      };
      show(page, JSON.stringify(request));
    });
  });

/**
 * The caller names the keys because the page reads two spellings, locationLatitude and
 * locationlatitude. Without a known position both values are 0.
 */
const here = (latitude: string, longitude: string) => ({
  [latitude]: state.position?.latitude ?? 0,
  [longitude]: state.position?.longitude ?? 0,
});

const current = () => JSON.stringify(here('locationlatitude', 'locationlongitude'));

export const mapMembers = {
  launchMap: onMap((page, request) => page.showPosition(request)),
  routeMap: onMap((page, request) => page.initializmap.route(request)),
  selectArea: onMap((page, request) => page.initializmap.select(request, current())),
};
