import type { Container } from '../definition.ts';
import { runHook } from '../hooks.ts';
import { fernlight, publish } from '../namespace.ts';
import { nodesOf } from './related.ts';

const containerOf = (id: string): Container => fernlight.data.scrmetadata.containersmap[id];

/** Adds an empty record and shows it: before the selected row, after a form's record, or at the end. */
function createRow(id: string): void {
  const { app, data } = fernlight;
  if (runHook(app, 'preCreateRow', id)) {
    const { multirec, pagerows, totalrecs, currrec } = containerOf(id);
    const rows = multirec === 'Y' ? Array.from({ length: pagerows }, (_, row) => row) : [];
    const selected = rows.find((row) => data.isRowSelected(id, row));
    const isInside = multirec !== 'Y' && currrec !== totalrecs - 1;
    const record =
      selected !== undefined ? data.getDataRec(id, selected) : isInside ? currrec + 1 : totalrecs;
    const action = selected !== undefined ? 'B' : isInside ? 'A' : 'L';
    if (record >= 0) {
      data.createContainerRecord(id, record, action);
      data.goToRecord(id, record, action);
    }
  }
  runHook(app, 'postCreateRow', id);
}

/** Makes an empty record in the data tree: "A" and "B" insert it, "L" appends it. */
function createContainerRecord(id: string, record: number, action: 'A' | 'B' | 'L'): void {
  const { data } = fernlight;
  // The records after the new one move down, so the page's values must be saved first.
  if (action === 'B') data.setData(id, 'B', {}, new Set());
  for (const name of nodesOf(id)) {
    data.createDataPointer(name, record, action !== 'L');
    const node = data.scrmetadata.nodesmap[name];
    if (action === 'B' && node.reltype === '1:N') node.currrec += 1;
  }
}

/** Deletes the selected rows of a list, or the record that a form shows. */
function removeRows(id: string): void {
  const { app, data } = fernlight;
  const { currrec, totalrecs, multirec } = containerOf(id);
  if (currrec < 0) return;
  if (runHook(app, 'removeRows', id)) {
    if (multirec === 'Y') data.goToRecord(id, removeSelected(id), 'D');
    else {
      data.removeRow(id, currrec);
      data.goToRecord(id, currrec === totalrecs - 1 ? currrec - 1 : currrec, 'D');
    }
  }
  runHook(app, 'postRemoveRows', id);
}

/** Deletes the selected records of the page. Returns the new current record. */
function removeSelected(id: string): number {
  const { data } = fernlight;
  const { currrec, pagerows, currpage, totalpages, pagesize, type } = containerOf(id);
  const isCurrentSelected = data.isRowSelected(id, currrec);
  if (!isCurrentSelected) data.setData(id, 'D', {}, new Set());

  let current = currrec;
  let lastLeft = -1;
  let removed = 0;
  for (let row = pagerows - 1; row >= 0; row -= 1) {
    const record = data.getDataRec(id, row);
    if (!data.isRowSelected(id, row)) {
      lastLeft = Math.max(lastLeft, record);
      continue;
    }
    if (record < currrec) current -= 1;
    if (record < lastLeft) lastLeft -= 1;
    removed += 1;
    data.removeRow(id, record);
    data.unselectRow(id, row);
  }
  if (removed === 0) return currrec;
  if (removed < pagerows) return isCurrentSelected ? lastLeft : current;
  // The page is empty now. The following records move up to it; after the last page, the previous one shows.
  if (currpage !== totalpages) return (currpage - 1) * pagesize;
  if (type === 'TABLE') data.setElemValue(`${id}_0`);
  return Math.max(-1, (currpage - 2) * pagesize);
}

/** Deletes one record of every node that a container shows with its group. */
function deleteContainerRecord(id: string, record: number): void {
  const { data } = fernlight;
  const { nodesmap } = data.scrmetadata;
  for (const name of nodesOf(id)) {
    const { parent, reltype } = nodesmap[name];
    const parentRecord = nodesmap[parent]?.currrec ?? 0;
    const pointer = parentRecord >= 0 ? data.getDataPointer(parent, parentRecord) : null;
    if (!pointer?.[name]) continue;
    if (reltype !== '1:N') pointer[name] = null;
    else if (pointer[name].length > record) pointer[name].splice(record, 1);
  }
}

const data = {
  createRow,
  createContainerRecord,
  removeRows,
  removeRow: (id: string, record: number): void => fernlight.data.deleteContainerRecord(id, record),
  deleteContainerRecord,
};
publish(fernlight.data, data);
declare module '../namespace.ts' {
  interface Data extends Published<typeof data> {}
}
