import { fernlight } from '../../runtime/namespace.ts';
import { nextOnWayBack } from '../../shell/way.ts';

/** Where a screen leads when it is left: where the customer has come from, unless it names another on his way. */
export interface WayOut {
  /** Further back, past what stands between: the menu of a service, whose form he doesn't want to see again. */
  screen?: string;
  animation?: number;
}

export function leaveTo({ screen, animation = 10 }: WayOut = {}): void {
  fernlight.util.launchScreen(nextOnWayBack(screen), animation);
}
