import { fernlight } from '../../runtime/namespace.ts';
import { nextOnWayBack, pageOf } from '../../shell/way.ts';

/** Where a screen leads when the customer leaves it: to the previous one, unless it names another on their way. */
export interface WayOut {
  /** A screen further back, such as the menu of a service whose form the customer doesn't want to see again. */
  screen?: string;
  /** It is the service's home: a finished order leads there, not to a camera or a list from which it was opened. */
  isHome?: boolean;
  animation?: number;
}

export function leaveTo({ screen, isHome, animation = 10 }: WayOut = {}): void {
  const next = nextOnWayBack(screen, isHome);
  // Whichever way the page moves, customers find there what they left.
  fernlight.util.launchScreen(next, animation, pageOf(next)?.given);
}
