import { holds } from '../../runtime/data/search.ts';
import { icon, openNewSheet } from '../sheet/newSheet.ts';
import { groupedList } from './groupedList.ts';
import { growingList, type ListChoice } from './growingList.ts';
import { type Pages, pagedList } from './pagedList.ts';

type Load<Item> = (search: string, page: number) => Promise<Item[]>;

/** A list whose pages the customer turns by their numbers. */
interface Turning<Item> {
  turn(search: string, page: number): Promise<Pages<Item> | undefined>;
}

interface PickerOptions<Item> {
  title: string;
  /** All records, or what fetches them page by page, counted from 1, until a page is empty. */
  from: Item[] | Load<Item> | Turning<Item>;
  show(item: Item): ListChoice;
  /** Label of a search field; without it there is none. */
  search?: string;
  /** Further texts by which a search finds a record in memory, besides what the customer reads. */
  also?(item: Item): string;
  /** The number of characters that starts the search. */
  searchFrom?: number;
  /** Shown below the search field while it holds fewer, unless the usual text will do. */
  searchHint?: string;
  empty?: string;
  /** Heading above an item. Such a list has no search. */
  group?(item: Item): string;
}

const pageSize = 50;
/** The bank is asked when the customer pauses, not at every letter. */
const pause = 400;

/** Lets the customer choose one of many. Returns the record, or undefined if they leave without one. */
export function pick<Item>(options: PickerOptions<Item>): Promise<Item | undefined> {
  return new Promise((resolve) => {
    const content = pickerOf(options, (item) => {
      resolve(item);
      sheet.close();
    });
    const sheet = openNewSheet('picker', options.title, content);
    sheet.addEventListener('close', () => resolve(undefined));
  });
}

/** The list, with its search field if it has one. */
function pickerOf<Item>(
  {
    from,
    show,
    search,
    also = () => '',
    searchFrom = 1,
    searchHint = `Please enter minimum ${searchFrom} characters.`,
    empty = 'Nothing found.',
    group,
  }: PickerOptions<Item>,
  choose: (item: Item) => void,
): HTMLElement {
  const textOf = (item: Item) => {
    const { title, detail = '' } = show(item);
    return [title, detail, also(item)].join('\n');
  };
  const news = document.createElement('p');
  news.className = 'unseen';
  news.setAttribute('aria-live', 'polite');
  /** Tells customers who can't see it what a search has found. An empty list says so itself. */
  const tellFound = ({ length }: Item[]) => {
    const isAll = Array.isArray(from) && length < pageSize;
    news.textContent = length > 0 ? `${length}${isAll ? '' : ' or more'} found` : '';
  };
  const listOf = (text: string) => {
    const rest = { show, choose, empty };
    if (group && Array.isArray(from)) return groupedList({ items: from, group, ...rest });
    if ('turn' in from) return pagedList({ load: (page) => from.turn(text, page), ...rest });
    const load = Array.isArray(from) ? pagesOf(from, textOf) : from;
    const list: HTMLElement = growingList({
      async load(page) {
        const found = await load(text, page);
        // An earlier search may be answered later.
        if (text && page === 1 && list === content.lastChild) tellFound(found);
        return found;
      },
      ...rest,
    });
    return list;
  };
  const content = document.createElement('div');
  content.className = 'picker';
  content.append(listOf(''));
  if (!search) return content;
  // Every search has its own list, so that late results of an earlier one are never seen.
  const start = (text: string) => {
    content.lastChild!.replaceWith(listOf(text));
    content.parentElement!.scrollTop = 0;
  };
  const wait = Array.isArray(from) ? 0 : pause;
  content.classList.add('picker-searched');
  content.prepend(searchField({ label: search, from: searchFrom, hint: searchHint, wait, start }), news);
  return content;
}

/** Records in memory, found by a part of their texts. */
function pagesOf<Item>(items: Item[], textOf: (item: Item) => string): Load<Item> {
  return async (search, page) => {
    const found = items.filter((item) => holds(textOf(item), search));
    return found.slice((page - 1) * pageSize, page * pageSize);
  };
}

interface Search {
  label: string;
  from: number;
  hint: string;
  wait: number;
  start(text: string): void;
}

function searchField({ label, from, hint, wait, start }: Search): HTMLElement {
  const field = document.createElement('div');
  field.className = 'picker-search';
  const box = document.createElement('div');
  box.className = 'field-box field-search';
  box.innerHTML = icon('search');
  const input = document.createElement('input');
  input.type = 'search';
  input.placeholder = label;
  input.setAttribute('aria-label', label);
  box.append(input);
  const help = document.createElement('p');
  help.className = 'field-hint';
  help.setAttribute('role', 'status');
  field.append(box, help);
  let searched = '';
  let timer: ReturnType<typeof setTimeout>;
  input.addEventListener('input', () => {
    clearTimeout(timer);
    const { length } = input.value.trim();
    help.textContent = length > 0 && length < from ? hint : '';
    timer = setTimeout(() => {
      const typed = input.value.trim();
      const text = typed.length < from ? '' : typed;
      if (text !== searched) start(text);
      searched = text;
    }, wait);
  });
  return field;
}
