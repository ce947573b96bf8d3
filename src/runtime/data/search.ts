import type { Container } from '../definition.ts';
import { parseDate } from '../formats/dates.ts';
import { fernlight, publish } from '../namespace.ts';
import { copyJSONObject, isNull } from '../values.ts';
import { isNodeOf } from './related.ts';
import type { DataRecord } from './tree.ts';

/** Whether a text contains the search text, however its numbers are grouped: "KA 01 MJ" is in "KA01MJ4021". */
export function holds(text: string, wanted: string): boolean {
  const [whole, part] = [text, wanted].map((one) => one.toLowerCase());
  const bare = (one: string) => one.replace(/[\s,-]/g, '');
  return whole.includes(part) || (/\d/.test(part) && bare(whole).includes(bare(part)));
}

const containerOf = (id: string): Container => fernlight.data.scrmetadata.containersmap[id];
const hasRows = ({ type }: Container) => type === 'TABLE' || type === 'LIST';

/**
 * Every search starts from all records of the lists it paints, so the first one keeps a copy. The rest of the page may
 * have changed since then, and stays.
 */
function restoreRecords(interfaceId = ''): void {
  const { scrdata, scrdatabackup: kept, scrmetadata } = fernlight.data;
  for (const { name } of scrmetadata.nodes.filter((node) => isNodeOf(node, interfaceId))) {
    if (Object.hasOwn(kept, name)) scrdata[name] = copyJSONObject(kept[name]);
    else if (Object.hasOwn(scrdata, name)) kept[name] = copyJSONObject(scrdata[name]);
  }
}

/** Reduces a list to the records that contain the text in what it shows. An empty text brings back all of them. */
function searchRecords(id: string, text: string): void {
  const { data, util } = fernlight;
  const { nodesmap } = data.scrmetadata;
  const container = containerOf(id);
  const wanted = text.toUpperCase();
  let interfaceId = nodesmap[container.nodes[0]]?.ifaceid;
  restoreRecords(interfaceId);
  if (wanted !== '' && hasRows(container)) {
    const records = util.getAllRecords(container);
    const shown = new Set([...container.nodes, ...container.elms.map(({ name }) => name)]);
    const reached: string[] = [];
    for (const name of container.nodes) {
      if (reached.includes(name)) continue;
      data.scrdata[name] = records[name].filter((record) => {
        if (!record) return false;
        if (!reached.includes(name)) reached.push(name);
        const part = Object.fromEntries(Object.entries(record).filter(([field]) => shown.has(field)));
        return data.searchNodeRecords(record, part, wanted, container.nodes, reached);
      });
      interfaceId = nodesmap[name].ifaceid;
    }
  }
  data.loadData(interfaceId);
}

/** The record, when one of its fields or of its child records in the list holds the upper-case text. */
function searchNodeRecords(
  record: DataRecord,
  part: DataRecord,
  wanted: string,
  nodes: string[],
  reached: string[],
): DataRecord | undefined {
  for (const [name, value] of Object.entries(part)) {
    if (isNull(value)) continue;
    const isList = Array.isArray(value);
    if (isList ? value.some((entry) => typeof entry === 'object') : typeof value === 'object') {
      if (isList || !nodes.includes(name)) continue;
      if (!reached.includes(name)) reached.push(name);
      if (searchNodeRecords(record, value, wanted, nodes, reached)) return record;
    } else if (holds(String(value), wanted)) return record;
  }
  return undefined;
}

/** Reduces a list to the records whose field has the value. An empty value brings back all of them. */
function filterRecords(id: string, field: string, value: unknown): void {
  const { data, util } = fernlight;
  const container = containerOf(id);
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
  const type = container.elmsmap[data.getID(node, field)]?.dtyp;
  const records = util.getAllRecords(container)[node] as DataRecord[];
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
  const key = (record: DataRecord) => {
    const value = keyOf(record[field] ?? '');
    return type === 'DATE' || type === 'DATETIME' ? momentOf(value, type) : value;
  };
  const order = descending ? -1 : 1;
  return (one, other) => {
    const [first, second] = [key(one), key(other)];
    if (first === second) return 0;
    return first < second ? -order : order;
  };
}

function momentOf(value: unknown, type: 'DATE' | 'DATETIME'): number {
  const { dateformat, datetimeformat } = fernlight.user;
  return parseDate(String(value), type === 'DATE' ? dateformat : datetimeformat)?.getTime() ?? 0;
}

/** The records that a container shows, by node; a node without a record at a number leaves a gap. */
function getAllRecords({ nodes }: Container): Record<string, (DataRecord | undefined)[]> {
  const { data } = fernlight;
  const count = data.getNoOfRecs(data.scrmetadata.nodesmap[nodes[0]].mrparent);
  const recordsOf = (name: string) =>
    Array.from({ length: count }, (_, record) => data.getDataPointer(name, record) ?? undefined);
  return Object.fromEntries(nodes.map((name) => [name, recordsOf(name)]));
}

/** The outside names of a node's ancestors. */
function getHeirarchy(name: string): string {
  const { nodesmap } = fernlight.data.scrmetadata;
  return nodesmap[name].parents.map((parent) => nodesmap[parent].extname).join('__');
}

const util = { searchRecords, filterRecords, sortRecords, sortRows, sortNode, getAllRecords, getHeirarchy };
const data = { searchNodeRecords };
publish(fernlight.util, util);
publish(fernlight.data, data);
type PublishedUtil = typeof util;
type PublishedData = typeof data;
declare module '../namespace.ts' {
  interface Util extends PublishedUtil {}
  interface Data extends PublishedData {}
}
