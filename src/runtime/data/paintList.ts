import type { Container, ElementDefinition } from '../definition.ts';
import { fernlight } from '../namespace.ts';
import { showMasked, showValue } from './binding.ts';
import type { PaintAction } from './paint.ts';
import { getRowElement, keepPainted, showRow } from './rowElements.ts';
import { copyRow, rowPattern } from './rowPattern.ts';
import type { DataRecord } from './tree.ts';

/** Shows one row for each record of the page that holds the current record, and hides the others. */
export function paintList(container: Container, action: PaintAction): void {
  const shownPage = container.currpage;
  const { first, end } = turnToPage(container, action);
  const appends = container.paginationstyle === 'APPEND';
  const count = appends ? end : end - first;
  const offset = appends ? 0 : first;

  // On the same page, the rows already show their records, and what the customer typed.
  if (action === 'N' && container.currpage === shownPage && container.pagerows === count) return;

  // The rows of a table have widgets, which start with each new row.
  if (container.type === 'TABLE') {
    for (let index = 0; index < count; index += 1) fernlight.data.addRow(container.id, index);
  }

  // The rows above an added page already show their records.
  let row = appends && action === 'P' ? container.pagerows : 0;
  for (; row < count; row += 1) {
    const element = getRowElement(container.id, row);
    if (!element) break;
    showRow(element);
    // The row now shows another record, which isn't selected yet.
    if (action === 'C' || action === 'P') fernlight.data.unselectRow(container.id, row);
    fillRow(container, row, row + offset);
    keepPainted(element, fernlight.data.getDataPointer(container.nodes[0], row + offset));
  }
  addRows(container, row, count, offset);
  hideRows(container, count);
  container.pagerows = count;
}

/** Moves the container's page to its current record. Returns the page's first record and the one after its last. */
function turnToPage(container: Container, action: PaintAction): { first: number; end: number } {
  const { pagesize, totalrecs, currrec, paginationstyle } = container;
  const page = currrec < 0 ? 0 : Math.floor(currrec / pagesize) + 1;
  // If pages are added below each other, the last one stays in view.
  const stays = paginationstyle === 'APPEND' && action !== 'C';
  container.totalpages = Math.ceil(totalrecs / pagesize);
  container.currpage = stays ? Math.min(Math.max(page, container.currpage), container.totalpages) : page;
  const first = Math.max(0, container.currpage - 1) * pagesize;
  return { first, end: Math.min(totalrecs, container.currpage * pagesize) };
}

/** The records of the container's nodes at one record number, by node. */
function recordsAt({ nodes }: Container, record: number): Record<string, DataRecord | null> {
  const records: Record<string, DataRecord | null> = {};
  for (const name of nodes) records[name] = fernlight.data.getDataPointer(name, record);
  return records;
}

function fillRow(container: Container, row: number, record: number, elements = container.elms): void {
  const { data } = fernlight;
  const records = recordsAt(container, record);
  for (const element of elements) {
    const target = document.getElementById(data.getID(element.node, element.name, row));
    if (target) showField(element, target, row, records);
  }
}

function showField(
  element: ElementDefinition,
  target: Element,
  row: number,
  records: Record<string, DataRecord | null>,
): void {
  const value = records[element.node]?.[element.name];
  showValue(element, target, row, value);
  showMasked(element, target, value);
}

/** Builds the missing rows outside the document and inserts them together. */
function addRows(container: Container, from: number, end: number, offset: number): void {
  const pattern = from < end ? rowPattern(container) : null;
  if (!pattern) return;
  const rows = document.createDocumentFragment();
  for (let row = from; row < end; row += 1) {
    const records = recordsAt(container, row + offset);
    for (const [element, target] of pattern.bound) showField(element, target, row, records);
    const element = copyRow(pattern, row);
    keepPainted(element, records[container.nodes[0]]);
    rows.append(element);
  }
  pattern.list.append(rows);
  // A copied drop-down loses the selection of the pattern.
  const lists = [...pattern.bound].filter(([, target]) => target.tagName === 'SELECT');
  if (lists.length === 0) return;
  const elements = lists.map(([element]) => element);
  for (let row = from; row < end; row += 1) fillRow(container, row, row + offset, elements);
}

function hideRows({ id }: Container, from: number): void {
  for (let row = from; ; row += 1) {
    const element = getRowElement(id, row);
    if (!element) return;
    element.classList.add('dispnone');
  }
}
