import { calculateDistance, select } from './area.ts';
import { fetchLocation, getCurrentPosition, showPosition } from './places.ts';
import { route } from './route.ts';

/** The container shows this page for the services that need a map, and calls it by these names. */
Object.assign(globalThis, {
  showPosition,
  getCurrentPosition,
  fetchLocation,
  calculateDistance,
  initializmap: { route, select },
});
