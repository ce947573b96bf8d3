import type { Container } from '../definition.ts';
import { fernlight, publish } from '../namespace.ts';
import { getRowElement, isShown, nestedLists, placeOf, selectBox, showRow } from './rowElements.ts';
import { copyRow, rowPattern } from './rowPattern.ts';

type Row = number | string;

/** Undefined for a list of a screen that was left: late replies still ask for its rows. */
function containerOf(id: string): Container | undefined {
  return fernlight.data.scrmetadata.containersmap[id];
}

/** Shows a row of a list, making it from the first one when it doesn't exist yet. */
function addRow(id: string, row: Row): void {
  const container = containerOf(id);
  const existing = getRowElement(id, row);
  if (!container || (existing && isShown(existing))) return;
  if (existing) showRow(existing);
  else {
    const pattern = rowPattern(container);
    pattern?.list.append(copyRow(pattern, Number(row)));
  }
  container.pagerows += 1;
  if (!existing && container.type === 'TABLE') fernlight.util.initRow(id);
}

/** Hides a row. It stays in the page for the next list. */
function deleteRow(id: string, row: Row): void {
  const container = containerOf(id);
  const element = getRowElement(id, row);
  if (!container || !element || !isShown(element)) return;
  element.classList.add('dispnone');
  container.pagerows -= 1;
}

function clearRow(id: string, row: Row): void {
  const { multirec, elms } = containerOf(id)!;
  const place = multirec === 'Y' ? Number(row) : -1;
  for (const element of elms) fernlight.data.setValue(element, place);
  fernlight.data.unselectRow(id, row);
}

/** Hides and empties every row of a list. */
function clearMRMV(id: string): void {
  const container = containerOf(id);
  if (!container) return;
  const selectAll = document.getElementById(`${id}_0`) as HTMLInputElement | null;
  if (selectAll?.checked) fernlight.util.unSelectAll(`fgp_${id}_table`);
  // One more than are shown, so that the first row, the pattern of the others, is always hidden.
  for (let row = 0; row <= container.pagerows; row += 1) {
    getRowElement(id, row)?.classList.add('viewhidden');
    fernlight.data.clearRow(id, row);
  }
  container.pagerows = 0;
  fernlight.data.appendnestList(id, 0);
}

/** The record that a row shows. */
function getDataRec(id: string, row: Row): number {
  const { currpage, pagesize, paginationstyle } = containerOf(id)!;
  if (currpage === 0) return 0;
  return paginationstyle === 'APPEND' ? Number(row) : (currpage - 1) * pagesize + Number(row);
}

/** The row of the current page that shows a record. A number that is a row already comes back as it is. */
function getRow(id: string, record: Row): number {
  const { currpage, pagesize, paginationstyle } = containerOf(id)!;
  const first = paginationstyle === 'APPEND' ? 0 : Math.max(0, currpage - 1) * pagesize;
  return Number(record) < first ? Number(record) : Number(record) - first;
}

function isRowSelected(id: string, record: Row): boolean {
  const row = getRow(id, record);
  return selectBox(id, row)?.checked ?? getRowElement(id, row)?.classList.contains('selected') ?? false;
}

function unselectRow(id: string, record: Row): void {
  const row = getRow(id, record);
  const box = selectBox(id, row);
  if (box) box.checked = false;
  else getRowElement(id, row)?.classList.remove('selected');
}

/** Marks the tapped row. A table's select boxes are marks of their own, which the tap sets itself. */
function selectRow(row: Element, _event?: Event): void {
  const place = placeOf(row);
  if (selectBox(place.container, place.row)) return;
  for (const other of row.parentElement?.querySelectorAll(':scope > .selected') ?? []) {
    other.classList.remove('selected');
  }
  row.classList.add('selected');
}

/** Moves the lists inside a row to the end of another one. */
function appendnestList(id: string, row: Row): void {
  for (const child of containerOf(id)!.childs) {
    const list = document.getElementById(`${child}_list_div`);
    if (list) getRowElement(id, row)?.append(list);
  }
}

/** Leaves a row only its own content. */
function removenestlist(id: string, row: Row): void {
  const element = getRowElement(id, row);
  for (const list of element ? nestedLists(element, containerOf(id)!) : []) list.remove();
}

const data = {
  addRow,
  deleteRow,
  clearRow,
  clearMRMV,
  getDataRec,
  getRow,
  isRowSelected,
  unselectRow,
  selectRow,
  appendnestList,
  removenestlist,
};
publish(fernlight.data, data);
declare module '../namespace.ts' {
  interface Data extends Published<typeof data> {}
}
