import { fernlight } from '../../runtime/namespace.ts';
import { newInMenu } from '../../shell/availability/modules.ts';

/** Marks the rows of a menu that the bank calls new. It names them by their titles, in capitals. */
export function setNewBadge(): void {
  const news = newInMenu();
  const titles = document.querySelectorAll(`#${fernlight.data.scrdiv} .list-row-title`);
  for (const title of titles) {
    if (!news.includes(title.textContent.trim().toUpperCase())) continue;
    const badge = document.createElement('span');
    badge.className = 'badge badge-good newbadge';
    badge.textContent = 'New';
    title.parentElement!.after(badge);
  }
}
