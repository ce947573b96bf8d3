import type { Container } from '../definition.ts';
import type { DataRecord } from './tree.ts';

const rowId = (container: string, row: number | string): string => `fgp_${container}_row_${row}`;

export function getRowElement(container: string, row: number | string): HTMLElement | null {
  return document.getElementById(rowId(container, row));
}

export function selectBox(container: string, row: number | string): HTMLInputElement | null {
  return document.getElementById(`${container}_selcb_${row}`) as HTMLInputElement | null;
}

/** The container and the row number in a row's id. */
export function placeOf(row: Element): { container: string; row: number } {
  const [, container, number] = /^fgp_(.*)_row_(\d+)/.exec(row.id) ?? [];
  return { container, row: Number(number) };
}

/** The record that each row shows. The tree may hold another one there by the time the customer taps. */
const painted = new WeakMap<Element, DataRecord | null>();

/** Style sheets get the record's `look`, as words in `data-look`. */
export function keepPainted(row: HTMLElement, record: DataRecord | null): void {
  painted.set(row, record);
  row.dataset.look = record?.look ?? '';
}

/** The record that the customer sees in a row. */
export const paintedIn = (row: Element): DataRecord | null => painted.get(row) ?? null;

/** The lists inside rows that a row holds now. */
export function nestedLists(row: Element, { childs }: Container): Element[] {
  return childs.flatMap((child) => row.querySelector(`[id="${child}_list_div"]`) ?? []);
}

export function isShown(element: Element): boolean {
  return !element.classList.contains('viewhidden') && !element.classList.contains('dispnone');
}

export function showRow(element: Element): void {
  element.classList.remove('viewhidden', 'dispnone');
}
