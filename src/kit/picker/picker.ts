import { icon, openNewSheet } from '../sheet/newSheet';
import { type Choice, growingList } from './growingList';

type Load<Item> = (search: string, page: number) => Promise<Item[]>;

export interface PickerOptions<Item> {
  title: string;
  /** All records, or what fetches them page by page, counted from 1, until a page is empty. */
  from: Item[] | Load<Item>;
  show(item: Item): Choice;
  /** Label of a search field; without it there is none. */
  search?: string;
  /** Typed characters from which the search narrows the list. */
  searchFrom?: number;
  empty?: string;
}

const pageSize = 50;
/** The bank is asked when the customer pauses, not at every letter. */
const pause = 400;

/** Lets the customer choose one of many. Answers the record, or nothing when he leaves without one. */
export function pick<Item>(options: PickerOptions<Item>): Promise<Item | undefined> {
  const { title, from, show, search, searchFrom = 1, empty = 'Nothing found.' } = options;
  const load = Array.isArray(from) ? pagesOf(from, show) : from;
  return new Promise((resolve) => {
    const choose = (item: Item) => {
      resolve(item);
      sheet.close();
    };
    const listOf = (text: string) => growingList({ load: (page) => load(text, page), show, choose, empty });
    const content = document.createElement('div');
    content.className = 'picker';
    content.append(listOf(''));
    if (search) {
      // Every search has a list of its own: what still arrives for an earlier one is never seen.
      const start = (text: string) => {
        content.lastChild!.replaceWith(listOf(text));
        content.parentElement!.scrollTop = 0;
      };
      content.prepend(searchField(search, searchFrom, Array.isArray(from) ? 0 : pause, start));
    }
    const sheet = openNewSheet('picker', title, content);
    sheet.addEventListener('close', () => resolve(undefined));
  });
}

/** Records in memory, found by what the customer reads of them. */
function pagesOf<Item>(items: Item[], show: (item: Item) => Choice): Load<Item> {
  return async (search, page) => {
    const wanted = search.toLowerCase();
    const found = items.filter((item) => {
      const { title, detail = '' } = show(item);
      return `${title}\n${detail}`.toLowerCase().includes(wanted);
    });
    return found.slice((page - 1) * pageSize, page * pageSize);
  };
}

function searchField(label: string, from: number, wait: number, start: (text: string) => void): HTMLElement {
  const box = document.createElement('div');
  box.className = 'field-box field-search';
  box.innerHTML = icon('search');
  const input = document.createElement('input');
  input.type = 'search';
  input.placeholder = label;
  input.setAttribute('aria-label', label);
  box.append(input);
  let searched = '';
  let timer: ReturnType<typeof setTimeout>;
  input.addEventListener('input', () => {
    clearTimeout(timer);
    timer = setTimeout(() => {
      const typed = input.value.trim();
      const text = typed.length < from ? '' : typed;
      if (text !== searched) start(text);
      searched = text;
    }, wait);
  });
  return box;
}
