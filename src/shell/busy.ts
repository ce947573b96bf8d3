import { endBusy, holdPage } from '../runtime/loader/busy.ts';
import { watchScreen } from '../runtime/loader/watch.ts';
import { fernlight, loader, publish } from '../runtime/namespace.ts';

/** Shows the busy indicator until the last call of a chain has ended. */
export function startBusy(): void {
  globalThis.ploader = false;
  loader.startLoader();
}

export { endBusy };

/** Keeps the page busy during work other than its own requests, such as the phone's. */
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

/** The customer waits: no tap or key reaches the page. */
export const isBusy = (): boolean => document.querySelector('#vylloader:not(.dispnone)') !== null;

publish(fernlight.app, { preStopLoader: (): boolean => globalThis.ploader });
publish(fernlight.app.common, { startLoader: startBusy, stopLoader: endBusy });
