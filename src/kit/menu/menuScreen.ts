import { fernlight } from '../../runtime/namespace.ts';
import { store } from '../../runtime/store.ts';
import { announceMenu } from '../../shell/throughMenu.ts';
import { leaveTo } from '../views/wayOut.ts';
import { runLauncher } from './launcher.ts';
import type { Menu } from './menu.ts';
import { setNewBadge } from './newEntries.ts';

/** The script of a menu: its hook, the way back, and what opens a tapped item. */
export function menuScreen({ items, mark, hasNews, back: rule = {} }: Menu) {
  if (mark) Qzr[mark] = true;
  announceMenu(fernlight.data.scrid);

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
    /** The phone's back key and the header's control. */
    backPressed(): void {
      if (!rule.always && !fernlight.app.isAllowBackPressed()) return;
      const opener = rule.key && fernlight.plugin.retrieve(rule.key);
      if (rule.key) store(rule.key, '');
      leaveTo({ screen: opener || rule.screen, animation: rule.animation });
    },
  };
}
