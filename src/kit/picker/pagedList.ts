/*
 * Shows one page of rows at a time and replaces them when the customer taps another number.
 * `turnTo` fetches a page and, once it has come, stores `current` and `pages`, from which
 * `showNumbers` draws the pager. The arrows only redraw the numbers, so the current page may be
 * out of their sight.
 */
import { icon } from '../sheet/newSheet.ts';
import { choiceRow, endNote, type ListChoice } from './growingList.ts';

export interface Pages<Item> {
  items: Item[];
  pages: number;
}

interface PagedList<Item> {
  /** Fetches a page, counted from 1. Returns undefined if it didn't come and the customer knows why. */
  load(page: number): Promise<Pages<Item> | undefined>;
  show(item: Item): ListChoice;
  choose(item: Item): void;
  empty: string;
}

/** How many page numbers are visible at once. */
const shown = 5;

/** A list that shows one page, with the numbers of the others below it. */
export function pagedList<Item>({ load, show, choose, empty }: PagedList<Item>): HTMLElement {
  const list = document.createElement('div');
  const rows = document.createElement('div');
  const pager = document.createElement('nav');
  pager.className = 'pager';
  pager.setAttribute('aria-label', 'Pages');
  list.append(rows, pager);
  // Stays 0 until a page has come, so that page 1 can be fetched at first and again after a
  // failure.
  let current = 0;
  let pages = 0;

  async function turnTo(page: number): Promise<void> {
    if (page === current) return;
    const found = await load(page);
    if (found) {
      current = page;
      pages = found.pages;
      rows.replaceChildren(...found.items.map((item) => choiceRow(show(item), () => choose(item))));
      if (found.items.length === 0) rows.append(endNote(empty));
      showNumbers(firstOf(page));
      list.closest('.sheet-body')?.scrollTo(0, 0);
    } else if (current === 0) {
      // Only for a list that has shown nothing yet. Later failures leave the rows and numbers as
      // they were.
      rows.replaceChildren(
        endNote("We couldn't load this list"),
        button('Try again', () => turnTo(page)),
      );
      rows.lastElementChild!.className = 'button button-secondary';
    }
  }

  /** Shows the numbers from one on. Moving along them fetches nothing. */
  function showNumbers(first: number): void {
    const numbers = Array.from({ length: shown }, (_, index) => first + index).filter(
      (page) => page <= pages,
    );
    // Cleared before the check, so that old numbers go if the list has shrunk to one page.
    pager.replaceChildren();
    if (pages < 2) return;
    const arrow = (name: 'previous' | 'next', to: number) => {
      const control = button('', () => showNumbers(to));
      control.innerHTML = icon(name, name === 'next' ? 'Next pages' : 'Previous pages');
      return control;
    };
    if (first > 1) pager.append(arrow('previous', first - shown));
    for (const page of numbers) {
      const control = button(String(page), () => turnTo(page));
      if (page === current) control.setAttribute('aria-current', 'page');
      pager.append(control);
    }
    // With 12 pages, 6 to 10 are followed by an arrow to 11, but 11 and 12 by none.
    if (first + shown <= pages) pager.append(arrow('next', first + shown));
  }

  void turnTo(1);
  return list;
}

/**
 * The first number of the block of five around a page: 7 gives 7 - (6 % 5) = 6, and 5 gives 1.
 */
const firstOf = (page: number) => page - ((page - 1) % shown);

function button(text: string, tapped: () => void): HTMLButtonElement {
  const control = document.createElement('button');
  control.type = 'button';
  control.textContent = text;
  control.addEventListener('click', tapped);
  return control;
}
