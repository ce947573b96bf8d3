import { fernlight, publish } from '../namespace.ts';
import { isNull } from '../values.ts';
import type { PaintAction } from './paint.ts';
import { dependentContainers, isNodeOf, membersOf } from './related.ts';
import type { DataRecord } from './tree.ts';

/** The tree's records that one save writes to, by node: all containers of a node write to the same one. */
type Pointers = Record<string, DataRecord | null>;

/** Copies what a container shows into the data tree. */
function setContainerData(id: string, _action: PaintAction, pointers: Pointers): void {
  const { data } = fernlight;
  const { nodesmap, containersmap } = data.scrmetadata;
  const container = containersmap[id];
  const { type, readonly, nodes, multirec, elms } = container;
  if (type === 'CHART' || type === 'GAUGE' || readonly === 'Y') return;
  for (const name of nodes) {
    const { currrec: record } = nodesmap[name];
    if (!pointers[name] && record >= 0) pointers[name] = data.createDataPointer(name, record, false);
  }
  if (!nodes.some((name) => pointers[name])) return;

  const row = multirec === 'Y' ? data.getRow(id, nodesmap[nodes.at(-1)!].currrec) : -1;
  for (const element of elms) {
    const pointer = pointers[element.node];
    // If the page shows a masked value, the tree keeps the full one.
    if (!pointer || !element.name || element.maskformat || nodesmap[element.node].currrec < 0) continue;
    if (element.maskrequired === 'Y') pointer[element.name] ??= '';
    else pointer[element.name] = data.getValue(element, row);
  }
}

/** Saves a container with its group, and then the containers of their child nodes. */
function setData(id: string, action: PaintAction, pointers: Pointers, saved: Set<string>): void {
  for (const member of membersOf(id)) {
    saved.add(member);
    fernlight.data.setContainerData(member, action, pointers);
  }
  for (const child of dependentContainers(id)) {
    if (!saved.has(child)) fernlight.data.setData(child, action, pointers, saved);
  }
}

/** Copies the whole page into the data tree. With an interface, makes the body of its request from it. */
function buildData(interfaceId?: string): void {
  const { data } = fernlight;
  const pointers: Pointers = {};
  for (const { id } of data.scrmetadata.containers) data.setContainerData(id, 'C', pointers);
  if (isNull(interfaceId)) return;
  const nodes = data.scrmetadata.nodes.filter((node) => isNodeOf(node, interfaceId));
  data.scrinterfaceData = Object.fromEntries(
    nodes.map(({ ifacename }) => [ifacename, data.scrdata[ifacename]]),
  );
}

/** The data tree with everything that the page holds. */
function buildScreen(): DataRecord {
  fernlight.data.buildData();
  return fernlight.data.scrdata;
}

const data = { setContainerData, setData, buildData, buildScreen };
publish(fernlight.data, data);
declare module '../namespace.ts' {
  interface Data extends Published<typeof data> {
    /** Body of the request that was built last. */
    scrinterfaceData: DataRecord;
  }
}
