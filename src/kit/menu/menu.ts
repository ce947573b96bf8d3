import { isOffered, offerActions } from '../../shell/navigation.ts';
import type { IconName } from '../../theme/icons.ts';
import { type Launcher, runLauncher } from './launcher.ts';

export interface MenuItem extends Launcher {
  /** What the customer taps. The app's search and help call the service so too. */
  label: string;
  icon: IconName;
  detail?: string;
}

export interface Menu {
  title: string;
  /** The items by their heading; an empty one where the menu is short. */
  items: Record<string, MenuItem[]>;
  /** Name of the operation that opens a tapped item. */
  open?: string;
  /** Member of the shared state that tells the screens behind the menu to come back here. */
  mark?: 'investMenu' | 'RatesMenu';
  /** The bank says which items are new. */
  hasNews?: boolean;
  back?: {
    /** Leaves even while something stands in front of the page. */
    always?: boolean;
    /** Key under which whoever opened the menu has left the way back. */
    key?: string;
    /** Where the menu leads back to without that; the dashboard unless given. */
    screen?: string;
    animation?: 9 | 10;
  };
}

/**
 * An area's menus, by their screens, as they stand in its `menu.ts`. Links, notifications and the search name a screen
 * that stands in one of them by its id.
 */
export function offerMenus<Id extends string>(menus: Record<Id, Menu>): Record<Id, Menu> {
  for (const { items } of Object.values<Menu>(menus)) {
    for (const item of Object.values(items).flat()) {
      const { screen } = item;
      if (screen && !isOffered(screen)) offerActions({ [screen]: () => runLauncher(item) });
    }
  }
  return menus;
}
