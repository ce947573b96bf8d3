import { isOffered, offerActions } from '../../shell/links/actions.ts';
import type { IconName } from '../../theme/icons.ts';
import type { BackKey } from '../views/wayBack.ts';
import { type Launcher, runLauncher } from './launcher.ts';

interface Item extends Launcher {
  label: string;
  icon: IconName;
  detail?: string;
  /** What others call it: its label on the dashboard, or the screen in which its operation ends. */
  action?: string;
}

/** Every item of a menu has a name by which others can open it. */
export type MenuItem = Item & ({ screen: ScreenId } | { action: string });

export interface Menu {
  title: string;
  /**
   * In a long menu, by their heading, which may be empty. Headings have no `length`: this lets the compiler name the row
   * that is wrong, instead of the whole list.
   */
  items: MenuItem[] | (Record<string, MenuItem[]> & { length?: never });
  /** Name of the operation that opens a tapped item. */
  open?: string;
  /** The bank says which items are new. */
  hasNews?: boolean;
  back?: BackKey;
}

export const actionsOf = ({ action, screen }: Item): string[] =>
  [action, screen].filter((name) => name !== undefined);

const icons = new Map<string, IconName>();

/** The icon of a service in the menus, by any of its names. */
export const iconInMenus = (name: string): IconName | undefined => icons.get(name);

/**
 * An area's menus by their screens, as its `menu.ts` lists them. Links, notifications and the search can open each
 * menu and each of its items.
 */
export function offerMenus<Id extends ScreenId>(menus: Record<Id, Menu>): Record<Id, Menu> {
  const offer = (name: string, launcher: Launcher) => {
    if (!isOffered(name)) offerActions({ [name]: () => runLauncher(launcher) });
  };
  for (const [id, { items }] of Object.entries(menus) as [Id, Menu][]) {
    for (const item of Object.values(items).flat()) {
      for (const name of actionsOf(item)) {
        offer(name, item);
        icons.set(name, item.icon);
      }
    }
    offer(id, { screen: id });
  }
  return menus;
}
