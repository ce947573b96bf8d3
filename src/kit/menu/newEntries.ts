import { fernlight, publish } from '../../runtime/namespace.ts';
import { retrieve } from '../../runtime/store.ts';
import { asList } from '../../runtime/values.ts';

/** Marks the rows of a menu that the bank calls new. It names them by their titles, in capitals. */
export function setNewBadge(): void {
  const news = readNews();
  const titles = document.querySelectorAll(`#${fernlight.data.scrdiv} .list-row-title`);
  for (const title of titles) {
    if (!news.includes(title.textContent.trim().toUpperCase())) continue;
    const badge = document.createElement('span');
    badge.className = 'badge badge-good newbadge';
    badge.textContent = 'New';
    title.parentElement!.after(badge);
  }
}

function readNews(): string[] {
  try {
    return asList<{ NewBadge: string }>(JSON.parse(retrieve('BADGEDATA'))).map(({ NewBadge }) => NewBadge);
  } catch {
    return [];
  }
}

publish(fernlight.app, { setNewBadge });
