import { freeScreen as endBusy, holdPage } from '../runtime/loader/busy.ts';
import { watchScreen } from '../runtime/loader/watch.ts';
import { fernlight, loader, publish } from '../runtime/namespace.ts';

/** Shows the busy indicator until the last call of a chain has ended. */
export function startBusy(): void {
  globalThis.ploader = false;
  loader.startLoader();
}

export { endBusy };

/** Keeps the page busy while something other than a request of its own is under way, such as the phone's work. */
export async function busyWhile<Answer>(work: Promise<Answer>): Promise<Answer> {
  const hasLeft = watchScreen();
  startBusy();
  const release = holdPage();
  try {
    return await work;
  } finally {
    release();
    if (!hasLeft()) endBusy();
  }
}

/** The customer waits: nothing that he taps or presses reaches the page. */
export const isBusy = (): boolean => document.querySelector('#vylloader:not(.dispnone)') !== null;

const app = { preStopLoader: (): boolean => globalThis.ploader };
const common = { startLoader: startBusy, stopLoader: endBusy };
publish(fernlight.app, app);
publish(fernlight.app.common, common);
type PublishedApp = typeof app;
type PublishedCommon = typeof common;
declare module '../runtime/namespace.ts' {
  interface App extends PublishedApp {}
  interface Common extends PublishedCommon {}
}
