/*
 * Filters and sorts the records in `data.scrdata`, then calls `data.loadData` so that the page can
 * take up the new lists. `sortRecords` runs `sortRows` for each node of a container, and
 * `sortRows` gets its comparison from `sortNode`. Containers without rows are left unsorted and
 * unfiltered.
 */
import { containerOf, hasRows, restoreRecords } from '../../runtime/data/search.ts';
import type { DataRecord } from '../../runtime/data/tree.ts';
import { parseDate } from '../../runtime/formats/dates.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { isNull } from '../../runtime/values.ts';

/** Reduces a list to the records whose field has the value. An empty value brings back all of them. */
function filterRecords(id: string, field: string, value: unknown): void {
  const { data, util } = fernlight;
  const container = containerOf(id);
  // Restoring comes first so that each filter starts from the full list and not from what the last
  // filter left.
  restoreRecords();
  if (hasRows(container) && !isNull(value)) {
    const records = util.getAllRecords(container);
    for (const name of container.nodes) {
      data.scrdata[name] = records[name].filter((record) => isSame(record?.[field], value));
    }
  }
  data.loadData('');
}

/** A text and a number are the same when the text reads as that number. */
function isSame(found: unknown, value: unknown): boolean {
  if (isNull(found)) return false;
  // Values of one type must match exactly, so the texts "10" and "10.0" differ, but the number 10
  // equals either of them.
  return typeof found === typeof value ? found === value : Number(found) === Number(value);
}

function sortRecords(id: string, field: string, descending?: unknown): void {
  const container = containerOf(id);
  if (!hasRows(container)) return;
  for (const name of container.nodes) fernlight.util.sortRows(id, name, field, descending);
}

function sortRows(id: string, node: string, field: string, descending?: unknown): void {
  const { data, util } = fernlight;
  const container = containerOf(id);
  if (!hasRows(container)) {
    data.loadData('');
    return;
  }
  // A field without a definition leaves the type undefined, and its values are then compared as
  // stored.
  const type = container.elmsmap[data.getID(node, field)]?.dtyp;
  const records = util.getAllRecords(container)[node] as DataRecord[];
  // The sort is stable: records with equal keys keep their order.
  data.scrdata[node] = records.sort(util.sortNode(field, descending, type));
  data.loadData(data.scrmetadata.nodesmap[node].ifaceid);
}

type Compare = (one: DataRecord, other: DataRecord) => number;

/** Compares two records by a field: dates by their moment, anything else as it is stored. */
function sortNode(
  field: string,
  descending?: unknown,
  type?: string,
  keyOf: (value: unknown) => string | number = (value) => value as string | number,
): Compare {
  // A missing field counts as empty text. `keyOf` runs before the date is parsed, so for date
  // fields it must return text in the user's format.
  const key = (record: DataRecord) => {
    const value = keyOf(record[field] ?? '');
    return type === 'DATE' || type === 'DATETIME' ? momentOf(value, type) : value;
  };
  // Turning the sign reverses the order: for keys 1 and 2 the comparison gives -1 when ascending
  // and 1 when descending.
  const order = descending ? -1 : 1;
  return (one, other) => {
    const first = key(one);
    const second = key(other);
    if (first === second) return 0;
    return first < second ? -order : order;
  };
}

function momentOf(value: unknown, type: 'DATE' | 'DATETIME'): number {
  const { dateformat, datetimeformat } = fernlight.user;
  // A date that can't be parsed counts as the start of 1970, so the comparison still has a number
  // to work with.
  return parseDate(String(value), type === 'DATE' ? dateformat : datetimeformat)?.getTime() ?? 0;
}

/** The outside names of a node's ancestors. */
function getHeirarchy(name: string): string {
  const { nodesmap } = fernlight.data.scrmetadata;
  // Names keep the order of `parents` and are joined by two underscores; a node without parents
  // gives empty text.
  return nodesmap[name].parents.map((parent) => nodesmap[parent].extname).join('__');
}

const util = { filterRecords, sortRecords, sortRows, sortNode, getHeirarchy };
publish(fernlight.util, util);
declare module '../../runtime/namespace.ts' {
  interface Util extends Published<typeof util> {}
}
