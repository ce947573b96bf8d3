import { keepFieldInSight } from './bridge/layout/fit';
import { listenToPictures } from './kit/picture/picture';
import { listenToControls } from './runtime/controls';
import { listenToRows } from './runtime/data/navigation';
import { guarded } from './runtime/hooks';
import { freeScreen } from './runtime/loader/busy';
import { fernlight, loader } from './runtime/namespace';
import { listenToFields } from './shell/fieldRules';

globalThis.ploader = false;

listenToControls();
listenToRows();
listenToFields();
listenToPictures();
window.addEventListener('load', () => loader.scrSize());
window.addEventListener('resize', () => {
  loader.scrSize();
  keepFieldInSight();
});

// A reply that a screen could not digest must not leave the customer with a busy indicator.
window.addEventListener('unhandledrejection', () => {
  freeScreen();
  fernlight.util.displayMessage('QZR-LOGIN-TECH');
});

guarded('start', () => {
  if (typeof loader.loaded === 'function') loader.loaded();
});
