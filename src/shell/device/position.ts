import { askPhone } from '../../bridge/askPhone.ts';
import type { Position } from '../../bridge/services.ts';
import { isIOS } from '../device.ts';
import { onLeaving } from '../leaving.ts';

export type { Position };

/** Android looks for the phone's position until it is told to stop, even if nobody waits for it any more. */
function stopLooking(): void {
  void askPhone('stopUpdatingLocation', {});
}

/**
 * Milliseconds that a customer waits for the position. Indoors, a phone may search without end, and if it has found
 * nothing, it will hardly do better at the next tap. A refusal doesn't count as such a search.
 */
const patience = { first: 20_000, next: 5_000, anywhere: 60_000 };
let hasFailed = false;

/** The search that began last. It goes on when an earlier one has its answer. */
let latest = 0;

/**
 * The phone's position. Undefined if the phone may not tell it, and without degrees if it doesn't know it. `anywhere`
 * is for a position that is kept for all screens: the search then goes on after the customer leaves the screen that
 * began it.
 */
export async function askPosition({ anywhere = false } = {}): Promise<Partial<Position> | undefined> {
  latest += 1;
  const own = latest;
  if (!anywhere) onLeaving(stopLooking);
  const longest = hasFailed ? patience.next : patience.first;
  // Nobody waits for that, but the end of another search may have stopped the phone.
  const options = anywhere ? { anywhere, patience: patience.anywhere } : { patience: longest };
  const begun = Date.now();
  const { ok, reply } = isIOS()
    ? await askPhone('getLocation', {}, options)
    : await askPhone('startUpdatingLocation', { periodicity: 'none' }, options);
  hasFailed = !ok && Date.now() - begun >= longest;
  if (own === latest) stopLooking();
  return ok ? reply : undefined;
}
