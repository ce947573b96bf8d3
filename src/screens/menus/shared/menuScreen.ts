import { leaveTo } from '../../../kit/views/wayOut.ts';
import { fernlight } from '../../../runtime/namespace.ts';
import { hide, show } from '../../../runtime/page/visibility.ts';
import { store } from '../../../runtime/store.ts';
import { endBusy } from '../../../shell/busy.ts';
import { announceMenu } from '../../../shell/throughMenu.ts';
import { runLauncher } from '../../dashboard/shared/launcher.ts';
import { type Menu, type MenuId, menus } from './menus.ts';
import { setNewBadge } from './newEntries.ts';

/** The script of a menu: its hooks, the ways back, and what opens a tapped item. */
export function menuScreen(id: MenuId) {
  const { items, mark, hasNews, back: rule = {} }: Menu = menus[id];
  if (mark) Qzr[mark] = true;
  announceMenu(id);

  const back = () => leaveTo({});

  return {
    load(): void {
      offerRating();
      if (hasNews) setNewBadge();
    },
    shown(): void {
      endBusy();
    },
    open(tapped: Element): void {
      const text = (tapped.querySelector('.list-row-title') ?? tapped).textContent!.trim().toUpperCase();
      const item = Object.values(items)
        .flat()
        .find(({ label }) => label.toUpperCase() === text);
      if (item) runLauncher(item);
    },
    /** For whoever leaves the menu by its name. */
    back,
    /** The phone's back key and the header's control. */
    backPressed(): void {
      if (!rule.always && !fernlight.app.isAllowBackPressed()) return;
      const opener = rule.key && fernlight.plugin.retrieve(rule.key);
      if (rule.key) store(rule.key, '');
      leaveTo({ screen: opener || rule.screen, animation: rule.animation });
    },
  };
}

/** A customer who has rated the app in this run isn't asked again; nor is anybody when the bank doesn't ask. */
function offerRating(): void {
  const isAsked = !submitbtnclicked && Qzr.feedback?.FeedbackRateusIsEnable !== 'N';
  (isAsked ? show : hide)('LIT_RATE_US_li');
}
