import { announceMenu } from '../../shell/navigation/way.ts';
import { wayBack } from '../views/wayBack.ts';
import { runLauncher } from './launcher.ts';
import type { Menu } from './menu.ts';
import { setNewBadge } from './newEntries.ts';

/** The script of a menu: its hook, the way back, and what opens a tapped item. */
export function menuScreen({ items, hasNews, back }: Menu) {
  announceMenu();

  return {
    load(): void {
      if (hasNews) setNewBadge();
    },
    open(tapped: Element): void {
      const text = (tapped.querySelector('.list-row-title') ?? tapped).textContent!.trim().toUpperCase();
      const item = Object.values(items)
        .flat()
        .find(({ label }) => label.toUpperCase() === text);
      if (item) runLauncher(item);
    },
    backPressed: wayBack({}, back),
  };
}
