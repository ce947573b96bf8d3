import { askPhone } from '../../bridge/askPhone.ts';
import type { Position } from '../../bridge/services.ts';
import { isIOS } from '../device.ts';
import { onLeaving } from '../leaving.ts';

export type { Position };

/** Android looks for the phone's place until it is told to stop, also when nobody waits for it any more. */
function stopLooking(): void {
  void askPhone('stopUpdatingLocation', {});
}

/**
 * Milliseconds that a customer waits for it. Indoors a phone may look for its place without end, and where it has found
 * nothing, it will hardly do better at the next tap. One that has refused, hasn't looked for all that time.
 */
const patience = { first: 20_000, next: 5_000, anywhere: 60_000 };
let hasFailed = false;

/** The search that began last. It goes on when an earlier one has its answer. */
let latest = 0;

/**
 * What the phone says about where it is: nothing when it may not tell, no degrees when it doesn't know. `anywhere` is
 * for what is kept for all screens: the search then goes on when the customer leaves the one that has begun it.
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
