import { calculateDistance, select } from './area';
import { fetchLocation, getCurrentPosition, showPosition } from './places';
import { route } from './route';

/** The container shows this page for the services that need a map, and calls it by these names. */
Object.assign(globalThis, {
  showPosition,
  getCurrentPosition,
  fetchLocation,
  calculateDistance,
  initializmap: { route, select },
});
