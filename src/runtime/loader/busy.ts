import { runHook } from '../hooks';
import { fernlight, loader, publish } from '../namespace';

const spinner = () => document.getElementById('vylloader');

/** Shows the busy indicator, which also keeps taps away from the screen. */
function startLoader(): void {
  spinner()?.classList.remove('dispnone', 'viewhidden');
}

/** Hides the busy indicator, unless a screen still expects further replies. */
function stopLoader(): void {
  if (runHook(fernlight.app, 'preStopLoader')) spinner()?.classList.add('dispnone');
}

/** Ends the busy state whatever chain of calls a screen had begun: for roads that end here. */
export function freeScreen(): void {
  globalThis.ploader = true;
  loader.stopLoader();
}

const busy = { startLoader, stopLoader };
publish(loader, busy);
type Published = typeof busy;
declare module '../namespace' {
  interface Loader extends Published {}
}
declare global {
  /** False while a screen has further calls to come; the busy indicator then stays. */
  var ploader: boolean;
}
