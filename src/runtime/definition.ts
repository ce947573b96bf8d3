import { fernlight, publish } from './namespace.ts';
import { update } from './update.ts';
import { isNull } from './values.ts';

/** What a page declares about a bound element. */
export interface ElementDefinition {
  /** Id in the page, without a row number. */
  id: string;
  node: string;
  name: string;
  dtyp?: 'STRING' | 'NUMBER' | 'INTEGER' | 'DATE' | 'DATETIME' | 'TIME' | 'MOMENT' | 'CURRENCY' | 'FACE';
  container?: string;
  // Screens add rules while they run: a limit that a reply brought, a field that became mandatory.
  // biome-ignore lint/suspicious/noExplicitAny: the rules that may be added are many and rarely typed.
  [rule: string]: any;
}

/** A form, list, table, chart or gauge of a page. */
export interface Container {
  id: string;
  type: 'FORM' | 'LIST' | 'TABLE' | 'CHART' | 'GAUGE';
  multirec: 'Y' | 'N';
  readonly?: 'Y' | 'N';
  nodes: string[];
  elms: ElementDefinition[];
  elmsmap: Record<string, ElementDefinition>;
  group: string;
  childs: string[];
  pagesize: number;
  paginationstyle: string;
  currrec: number;
  totalrecs: number;
  currpage: number;
  totalpages: number;
  pagerows: number;
}

export interface DataNode {
  name: string;
  parent: string;
  parents: string[];
  childs: string[];
  reltype: '1:N' | '1:1';
  mrparent: string;
  ifaceid: string;
  ifacename: string;
  /** The node's name outside the app. */
  extname?: string;
  /** Fields of an ISO 8583 message into which the node's records are packed: "48,62". */
  isotags?: string;
  group: string;
  multirec: 'Y' | 'N';
  currrec: number;
}

interface ContainerGroup {
  name: string;
  containers: string[];
  nodes: string[];
}

/** A screen's definition in memory. */
interface ScreenDefinition {
  containers: Container[];
  containersmap: Record<string, Container>;
  nodes: DataNode[];
  nodesmap: Record<string, DataNode>;
  groups: ContainerGroup[];
  groupsmap: Record<string, ContainerGroup>;
  interfaces: unknown[];
  elmsmap: Record<string, ElementDefinition>;
  /** What differs between the screen and an interface, by the interface's full name. */
  ifacedet?: Record<string, InterfaceDetails>;
}

/** What a definition file holds: only what the page declares. The rest follows from it. */
export interface AuthoredDefinition {
  containers: (Pick<Container, 'id' | 'type' | 'nodes' | 'elms'> & Partial<Container>)[];
  nodes: (Pick<DataNode, 'name'> & Partial<DataNode>)[];
  groups: ContainerGroup[];
  ifacedet?: Record<string, InterfaceDetails>;
}

/** How one screen names what a service sends and wants, if `appconfig/interfaces.ts` has the service. */
export interface InterfaceDetails {
  correctionreqd?: 'Y' | 'N';
  /** Node of the screen for each path in the reply: "Customer__Accounts". */
  ifaceextmap?: Record<string, string>;
}

export type LoadType = 'PAGE' | 'SUBSCREEN' | 'CALLFORM';

const noPage = { currrec: -1, totalrecs: 0, currpage: 0, totalpages: 0, pagerows: 0 };

/** Completes an authored definition with the maps and family ties that the runtime walks. */
export function completeDefinition(authored: AuthoredDefinition): ScreenDefinition {
  const nodes = authored.nodes.map(
    (node): DataNode => ({
      parent: '',
      reltype: '1:1',
      ifaceid: '',
      ifacename: node.name,
      group: '',
      multirec: node.reltype === '1:N' ? 'Y' : 'N',
      ...node,
      parents: [],
      childs: [],
      mrparent: '',
      currrec: 0,
    }),
  );
  const nodesmap = Object.fromEntries(nodes.map((node) => [node.name, node]));
  for (const node of nodes) {
    node.parents = ancestors(node, nodesmap);
    nodesmap[node.parent]?.childs.push(node.name);
    const manyOnPath = [...node.parents, node.name].filter((name) => nodesmap[name].reltype === '1:N');
    node.mrparent = manyOnPath.at(-1) ?? '';
  }

  for (const { id, elms } of authored.containers) for (const element of elms) element.container = id;
  const containers = authored.containers.map(
    (container): Container => ({
      multirec: container.type === 'LIST' || container.type === 'TABLE' ? 'Y' : 'N',
      group: '',
      childs: [],
      // Without a way to turn pages, the records after the first page would silently be missing.
      pagesize: Number.MAX_SAFE_INTEGER,
      paginationstyle: '',
      ...container,
      ...noPage,
      elmsmap: Object.fromEntries(container.elms.map((element) => [element.id, element])),
    }),
  );
  const definition: ScreenDefinition = {
    containers,
    containersmap: Object.fromEntries(containers.map((container) => [container.id, container])),
    nodes,
    nodesmap,
    groups: authored.groups,
    groupsmap: Object.fromEntries(authored.groups.map((group) => [group.name, group])),
    interfaces: [],
    ifacedet: authored.ifacedet,
    // The same objects as in the containers: screens change them while they run.
    elmsmap: Object.fromEntries(containers.flatMap(({ elmsmap }) => Object.entries(elmsmap))),
  };
  resetCounters(definition);
  return definition;
}

function ancestors(node: DataNode, nodesmap: Record<string, DataNode>): string[] {
  return isNull(node.parent) ? [] : [...ancestors(nodesmap[node.parent], nodesmap), node.parent];
}

/** No row is chosen and nothing has been paged yet. */
function resetCounters(definition: ScreenDefinition): void {
  for (const node of definition.nodes) {
    node.currrec = node.reltype === '1:N' ? -1 : 0;
    definition.nodesmap[node.name] = node;
  }
  for (const container of definition.containers) update(container, noPage);
}

/** Start values of the current screen's nodes and containers. */
function initScreenDetails(): void {
  resetCounters(fernlight.data.scrmetadata);
  fernlight.util.setTableWidthDetails();
}

/** Appends the definition of a screen that was loaded into a part of the current one. */
function copyScrmetadata(inner: ScreenDefinition): void {
  const current = fernlight.data.scrmetadata;
  current.containers.push(...inner.containers);
  current.interfaces.push(...inner.interfaces);
  current.groups.push(...inner.groups);
  current.nodes.push(...inner.nodes);
}

export function definitionPath(screenId: string, layout: string): string {
  return `${fernlight.data.scrdefpath}/${screenId}_${layout}.json`;
}

/**
 * Reads a screen's definition into memory, unless its `text` has been read already. A screen that is loaded into a part
 * of the current one adds to its definition, because the lists and forms around it stay alive.
 */
function loadScreenDetails(
  screenId: string,
  layout: string,
  type: LoadType,
  text: string | null | false | undefined = fernlight.util.getFile(definitionPath(screenId, layout)),
): void {
  const definition = completeDefinition(text ? JSON.parse(text) : { containers: [], nodes: [], groups: [] });
  if (type === 'PAGE') {
    fernlight.data.scrmetadata = definition;
    initScreenDetails();
    return;
  }
  const current = fernlight.data.scrmetadata;
  // The same screen may have been loaded here before.
  current.containers = current.containers.filter(({ id }) => !definition.containersmap[id]);
  current.groups = current.groups.filter(({ name }) => !definition.groupsmap[name]);
  current.nodes = current.nodes.filter(({ name }) => !definition.nodesmap[name]);
  copyScrmetadata(definition);
  for (const map of ['containersmap', 'nodesmap', 'groupsmap', 'elmsmap'] as const) {
    update(current[map], definition[map]);
  }
}

const data = { initScreenDetails, copyScrmetadata, loadScreenDetails };
publish(fernlight.data, data);
declare module './namespace.ts' {
  interface Data extends Published<typeof data> {
    scrmetadata: ScreenDefinition;
  }
}
