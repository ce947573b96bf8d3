import type { Container } from '../definition.ts';
import { fernlight, publish } from '../namespace.ts';
import { update } from '../update.ts';
import { showMasked, showValue } from './binding.ts';
import { paintList } from './paintList.ts';
import { dependentContainers, isNodeOf, isOfInterface, membersOf } from './related.ts';

/**
 * Why a container is painted: "C" from its first record, "N" another record, "P" another page, "A" a record
 * inserted after the current one, "B" one before the selected one, "L" one at the end, "D" records deleted.
 */
export type PaintAction = 'C' | 'N' | 'P' | 'A' | 'B' | 'L' | 'D';

/** Paints one container at a record, which becomes the current one. */
function getContainerData(id: string, record: number, action: PaintAction): void {
  const { data } = fernlight;
  const container = data.scrmetadata.containersmap[id];
  if (container.type === 'CHART' || container.type === 'GAUGE') {
    if (container.type === 'CHART') fernlight.chart.prepareChart(container);
    else fernlight.guage.prepareGuage(container);
    return;
  }
  const many = data.scrmetadata.nodesmap[container.nodes[0]]?.mrparent;
  container.totalrecs = many ? data.getNoOfRecs(many) : 1;
  // A list without records has no current one: a request must not carry an empty record for it.
  const current = container.multirec === 'Y' && container.totalrecs === 0 ? -1 : record;
  container.currrec = current;
  for (const name of container.nodes) data.scrmetadata.nodesmap[name].currrec = current;

  if (container.multirec === 'Y') {
    paintList(container, action);
    document.getElementById(`fgp_${id}_empty`)?.classList.toggle('dispnone', container.totalrecs > 0);
    document.getElementById(`fgp_${id}_failed`)?.classList.add('dispnone');
  } else paintForm(container);
  data.setContainerCounters(id);
  data.appendnestList(id, Math.max(0, data.getRow(id, current)));
}

function paintForm({ nodes, elms, currrec }: Container): void {
  const { data } = fernlight;
  const records = new Map(nodes.map((name) => [name, data.getDataPointer(name, currrec)]));
  for (const element of elms) {
    const target = document.getElementById(data.getID(element.node, element.name));
    if (!target) continue;
    const value = records.get(element.node)?.[element.name];
    showValue(element, target, -1, value);
    showMasked(element, target, value);
  }
}

/** Paints a container with its group, and then the containers of their child nodes from their first records. */
function getData(id: string, record: number, action: PaintAction, painted: Set<string>): void {
  for (const member of membersOf(id)) {
    painted.add(member);
    fernlight.data.getContainerData(member, record, action);
  }
  for (const child of dependentContainers(id)) {
    if (!painted.has(child)) fernlight.data.getData(child, 0, 'C', painted);
  }
}

/** Paints the containers of an interface from the data tree, or all of them if none is named. */
function loadData(interfaceId?: string): void {
  for (const container of fernlight.data.scrmetadata.containers) {
    if (isOfInterface(container, interfaceId)) fernlight.data.getContainerData(container.id, 0, 'C');
  }
}

/** Keeps what the customer has entered and shows another record. */
function goToRecord(id: string, record: number, action: PaintAction): void {
  // Before an insertion the page is already saved, and after a deletion it still shows the deleted records.
  if (action !== 'D' && action !== 'B') fernlight.data.setData(id, action, {}, new Set());
  fernlight.data.getData(id, record, action, new Set());
}

/** Empties the containers of an interface, or all of them if none is named. The data tree stays as it is. */
function clearData(interfaceId?: string): void {
  const { data } = fernlight;
  for (const container of data.scrmetadata.containers) {
    if (!isOfInterface(container, interfaceId)) continue;
    if (container.multirec === 'Y') data.clearMRMV(container.id);
    else for (const { id } of container.elms) data.setElemValue(id);
    update(container, { pagerows: 0, totalrecs: 0, currpage: 0, totalpages: 0, currrec: -1 });
  }
  for (const node of data.scrmetadata.nodes) {
    if (isNodeOf(node, interfaceId)) node.currrec = node.multirec === 'Y' ? -1 : 0;
  }
}

const data = { getContainerData, getData, loadData, goToRecord, clearData };
publish(fernlight.data, data);
declare module '../namespace.ts' {
  interface Data extends Published<typeof data> {}
}
