/*
 * Builds the whole list at once from records in memory, with one collapsible part for each
 * distinct heading. A tap on a row hands its record to `choose`.
 */
import { choiceRow, endNote, type ListChoice } from './growingList.ts';

interface GroupedList<Item> {
  items: Item[];
  /** Heading above an item. */
  group(item: Item): string;
  show(item: Item): ListChoice;
  choose(item: Item): void;
  empty: string;
}

/** A list under headings, which open and close. The first is open. */
export function groupedList<Item>({ items, group, show, choose, empty }: GroupedList<Item>): HTMLElement {
  const list = document.createElement('div');
  // A Set keeps the order of first appearance: items under B, A, B give the headings B, A, and
  // both B items land in the first part.
  const names = [...new Set(items.map(group))];
  list.append(
    ...names.map((name, index) => {
      const part = document.createElement('details');
      part.className = 'picker-group';
      part.open = index === 0;
      const heading = document.createElement('summary');
      heading.textContent = name;
      const rows = items
        .filter((item) => group(item) === name)
        .map((item) => choiceRow(show(item), () => choose(item)));
      part.append(heading, ...rows);
      return part;
    }),
  );
  if (items.length === 0) list.append(endNote(empty));
  return list;
}
