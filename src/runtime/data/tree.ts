import type { DataNode } from '../definition.ts';
import { fernlight, publish } from '../namespace.ts';
import { isNull } from '../values.ts';

/** One record of the screen's data tree: field values, and the child nodes. */
// biome-ignore lint/suspicious/noExplicitAny: every node has records of its own shape.
export type DataRecord = Record<string, any>;

/** The nodes from the root of the tree down to this one, each with the number of its record on the path. */
function pathTo(node: DataNode, recordOf: (level: DataNode) => number): [DataNode, number][] {
  const { nodesmap } = fernlight.data.scrmetadata;
  return [...node.parents.map((name) => nodesmap[name]), node].map((level) => [level, recordOf(level)]);
}

/** The tree's own record of a node, or null if there is none. Without a node name, the whole tree. */
function getDataPointer(name: string, record: number): DataRecord | null {
  const { scrdata, scrmetadata } = fernlight.data;
  if (isNull(name)) return scrdata;
  const node = scrmetadata.nodesmap[name];
  if (!node) return null;
  const recordOf = (level: DataNode) => {
    if (level === node || (level.reltype === '1:N' && level.name === node.mrparent)) return record;
    return level.reltype === '1:N' && level.currrec === -1 ? 0 : level.currrec;
  };
  let place: DataRecord | null | undefined = scrdata;
  for (const [level, index] of pathTo(node, recordOf)) {
    const member: DataRecord | null | undefined = place?.[level.name];
    place = level.reltype === '1:N' ? member?.[index] : member;
  }
  return place ?? null;
}

/**
 * The tree's own record of a node, created if it is missing. With `force`, a new record pushes down an existing one and
 * those after it.
 */
function createDataPointer(name: string, record: number, force: boolean): DataRecord | null {
  const node = fernlight.data.scrmetadata.nodesmap[name];
  const recordOf = (level: DataNode) => {
    const isOpen = level.reltype === '1:N' && level.name === node.mrparent && level.currrec === -1;
    return level === node || isOpen ? record : level.currrec;
  };
  let place: DataRecord = fernlight.data.scrdata;
  for (const [level, index] of pathTo(node, recordOf)) {
    if (index < 0) return null;
    if (level.reltype === '1:N') place = recordAt(place, level.name, index, force && level === node);
    else {
      place[level.name] ??= {};
      place = place[level.name];
    }
  }
  return place;
}

/** A list that doesn't exist yet starts with its first record, whichever was asked for. */
function recordAt(parent: DataRecord, name: string, index: number, force: boolean): DataRecord {
  if (!parent[name]) {
    parent[name] = [{}];
    return parent[name][0];
  }
  const list: DataRecord[] = parent[name];
  if (force && list[index]) list.splice(index, 0, {});
  list[index] ??= {};
  return list[index];
}

/** How many records a node has under its parent's current record. */
function getNoOfRecs(name: string): number {
  const { nodesmap } = fernlight.data.scrmetadata;
  const node = nodesmap[name];
  const pointer = getDataPointer(node.parent, nodesmap[node.parent]?.currrec ?? 0);
  const member = pointer?.[name];
  if (isNull(member)) return 0;
  return node.reltype === '1:N' ? member.length : 1;
}

const data = { getDataPointer, createDataPointer, getNoOfRecs };
publish(fernlight.data, data);
declare module '../namespace.ts' {
  interface Data extends Published<typeof data> {}
}
