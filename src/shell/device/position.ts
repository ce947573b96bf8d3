import { askPhone } from '../../bridge/askPhone.ts';
import type { Position } from '../../bridge/services.ts';
import { waitForever, watchScreen } from '../../runtime/loader/watch.ts';
import { isIOS } from './device.ts';

export type { Position };

type Search = Promise<Partial<Position> | undefined>;

/** All who ask share one search: if each had its own, the end of the first would stop the phone for the others. */
let search: Search | undefined;

/** The last search took longer than a customer waits. */
let wasSlow = false;

async function lookForPhone(): Search {
  const { ok, reply } = isIOS()
    ? await askPhone('getLocation', {})
    : await askPhone('startUpdatingLocation', { periodicity: 'none' });
  search = undefined;
  // Android looks for the position until it is told to stop.
  void askPhone('stopUpdatingLocation', {});
  if (!ok) return undefined;
  wasSlow = false;
  return reply;
}

/**
 * The phone's position. Undefined if the phone may not tell it, and without degrees if it doesn't know it. Indoors, a
 * phone may search without end, so customers don't wait for the whole search. If it was slow before, it will hardly do
 * better at the next tap, and only a search in the `background` gets as much time again. `anywhere` is for a position
 * that is kept for all screens.
 */
export async function askPosition({ anywhere = false, background = false } = {}): Search {
  search ??= lookForPhone();
  if (anywhere) return search;
  const hasLeft = watchScreen();
  const patience = wasSlow && !background ? 5_000 : 20_000;
  const late = new Promise<'late'>((goOn) => setTimeout(goOn, patience, 'late'));
  const found = await Promise.race([search, late]);
  if (found === 'late') wasSlow = true;
  if (hasLeft()) return waitForever();
  return found === 'late' ? undefined : found;
}
