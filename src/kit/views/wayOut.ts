import { fernlight } from '../../runtime/namespace.ts';
import { isNull } from '../../runtime/values.ts';
import { nextOnWayBack } from '../../shell/throughMenu.ts';

/** Where a screen leads when it is left. A menu that has opened it comes before the dashboard. */
export interface WayOut {
  /** Keys of the store under which other screens leave the way back. The first that holds one counts. */
  keys?: string[];
  /** Where to go without a stored way back; the dashboard unless given. */
  screen?: string;
  animation?: number;
}

export function leaveTo({ keys = [], screen = 'LandingPage', animation = 10 }: WayOut): void {
  const stored = keys.map((key) => fernlight.plugin.retrieve(key)).find((name) => !isNull(name));
  fernlight.util.launchScreen(nextOnWayBack(fernlight.data.scrid, stored ?? screen), animation);
}
