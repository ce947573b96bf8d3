import { markLanguage } from '../../runtime/page/language.ts';
import { isSafeAddress } from '../../shell/links/addresses.ts';
import type { IconName } from '../../theme/icons.ts';
import { icon } from '../sheet/newSheet.ts';

/** What the customer reads about a record. */
export interface ListChoice {
  title: string;
  detail?: string;
  icon?: IconName;
  /** Address of a logo. If it can't be loaded, the icon shows instead. */
  picture?: string;
}

interface GrowingList<Item> {
  /** Fetches a page, counted from 1. An empty one is the end. */
  load(page: number): Promise<Item[]>;
  show(item: Item): ListChoice;
  choose(item: Item): void;
  empty: string;
}

/** A list that loads another page whenever the customer nears its end. */
export function growingList<Item>({ load, show, choose, empty }: GrowingList<Item>): HTMLElement {
  const list = document.createElement('div');
  const end = endNote('');
  list.append(end);
  let page = 0;
  const watcher = new IntersectionObserver((sights) => {
    // On a busy phone, several reports come at once.
    if (!sights.some(({ isIntersecting }) => isIntersecting)) return;
    // One page at a time: watching starts again when it has come.
    watcher.unobserve(end);
    void grow();
  });
  async function grow(): Promise<void> {
    page += 1;
    const items = await load(page);
    end.before(...items.map((item) => choiceRow(show(item), () => choose(item))));
    if (items.length > 0) watcher.observe(end);
    else if (page === 1) end.textContent = empty;
  }
  // The first page is always needed, even while the sheet is still opening.
  void grow();
  return list;
}

/** Shown below the rows, or instead of them. */
export function endNote(text: string): HTMLElement {
  const note = partOf('p', 'picker-end', text);
  note.setAttribute('role', 'status');
  return note;
}

export function choiceRow({ title, detail, ...mark }: ListChoice, choose: () => void): HTMLElement {
  const row = document.createElement('div');
  row.className = 'list-row';
  const button = document.createElement('button');
  button.type = 'button';
  button.className = 'list-row-main';
  const text = document.createElement('span');
  text.className = 'list-row-text';
  text.append(partOf('span', 'list-row-title', title));
  if (detail) text.append(partOf('small', '', detail));
  if (mark.icon) button.append(markOf(mark.icon, mark.picture));
  button.append(text);
  button.addEventListener('click', choose);
  row.append(button);
  return row;
}

function markOf(name: IconName, picture = ''): HTMLElement {
  const mark = document.createElement('span');
  mark.className = 'list-row-mark';
  mark.innerHTML = `<span class="picture"><img alt="" loading="lazy">${icon(name)}</span>`;
  if (isSafeAddress(picture)) mark.querySelector('img')!.src = picture;
  return mark;
}

function partOf(tag: string, name: string, text: string): HTMLElement {
  const part = document.createElement(tag);
  part.className = name;
  part.textContent = text;
  markLanguage(part, text);
  return part;
}
