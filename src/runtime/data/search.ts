import type { Container } from '../definition.ts';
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

export const containerOf = (id: string): Container => fernlight.data.scrmetadata.containersmap[id];
export const hasRows = ({ type }: Container) => type === 'TABLE' || type === 'LIST';

/**
 * Every search starts from all records of the lists it paints, so the first one keeps a copy. The rest of the page may
 * have changed since then, and stays.
 */
export function restoreRecords(interfaceId = ''): void {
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

/** The records that a container shows, by node; a node without a record at a number leaves a gap. */
function getAllRecords({ nodes }: Container): Record<string, (DataRecord | undefined)[]> {
  const { data } = fernlight;
  const count = data.getNoOfRecs(data.scrmetadata.nodesmap[nodes[0]].mrparent);
  const recordsOf = (name: string) =>
    Array.from({ length: count }, (_, record) => data.getDataPointer(name, record) ?? undefined);
  return Object.fromEntries(nodes.map((name) => [name, recordsOf(name)]));
}

const util = { searchRecords, getAllRecords };
const data = { searchNodeRecords };
publish(fernlight.util, util);
publish(fernlight.data, data);
declare module '../namespace.ts' {
  interface Util extends Published<typeof util> {}
  interface Data extends Published<typeof data> {}
}
