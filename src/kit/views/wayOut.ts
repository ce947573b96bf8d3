import { returnTo } from '../../shell/navigation/screens.ts';
import { nextOnWayBack } from '../../shell/navigation/way.ts';

/** Where a screen leads when the customer leaves it: to the previous one, unless it names another on their way. */
export interface WayOut {
  /** A screen further back, such as the menu of a service whose form the customer doesn't want to see again. */
  screen?: ScreenId;
  /** It is the service's home: a finished order leads there, not to a list from which it was opened. */
  isHome?: boolean;
}

export const leaveTo = ({ screen, isHome }: WayOut = {}): void => returnTo(nextOnWayBack(screen, isHome));
