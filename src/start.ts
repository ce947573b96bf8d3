/*
 * Sets the page going when the module loads. It attaches the listeners for controls, rows, fields,
 * pictures, forms and notices, measures the text zoom and ties sizing to the window's load and
 * resize events. Only then does it hand over to the page's own loader.loaded, so that code finds
 * the listeners in place.
 */
import { keepFieldInSight } from './bridge/layout/fit.ts';
import { listenToNotices } from './kit/emptyState/missing.ts';
import { listenToForms } from './kit/field/leaveForm.ts';
import { listenToPictures } from './kit/picture/picture.ts';
import { listenToControls } from './runtime/controls.ts';
import { listenToRows } from './runtime/data/navigation.ts';
import { guarded } from './runtime/hooks.ts';
import { endBusy } from './runtime/loader/busy.ts';
import { watchFocus } from './runtime/loader/focus.ts';
import { fernlight, loader } from './runtime/namespace.ts';
import { measureTextZoom } from './runtime/page/textZoom.ts';
import { listenToFields } from './shell/fields/fieldRules.ts';

globalThis.ploader = false;

listenToControls();
watchFocus();
listenToRows();
listenToFields();
listenToPictures();
listenToForms();
listenToNotices();
measureTextZoom();
window.addEventListener('load', () => loader.scrSize());
window.addEventListener('resize', () => {
  loader.scrSize();
  keepFieldInSight();
});

// A reply that a screen could not digest must not leave the customer with a busy indicator.
window.addEventListener('unhandledrejection', () => {
  endBusy();
  fernlight.util.displayMessage('QZR-LOGIN-TECH');
});

guarded('start', () => {
  // A page need not define loaded; without this check the call would throw there.
  if (typeof loader.loaded === 'function') loader.loaded();
});
