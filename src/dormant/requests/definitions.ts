import { fernlight, publish } from '../../runtime/namespace.ts';
import { serviceOf } from '../../runtime/server/request.ts';
import { getFloat, getInt } from '../../runtime/values.ts';

export interface InterfaceField {
  name: string;
  dtyp: string;
  cents: string;
  pad: string;
  padchar: string;
  mand: string;
  pattern: string;
  casesensitive: string;
  splchr: string;
  lentyp: string;
  isarray: string;
  maxdec: number | null;
  maxlen: number | null;
  minlen: number | null;
  maxval: number | null;
  minval: number | null;
  namespace?: string;
  namespacealias?: string;
}

type RuleName = keyof Omit<InterfaceField, 'name' | 'namespace' | 'namespacealias'>;

const textRules: RuleName[] = [
  'dtyp',
  'cents',
  'pad',
  'padchar',
  'mand',
  'pattern',
  'casesensitive',
  'splchr',
  'lentyp',
  'isarray',
];
const wholeNumberRules: RuleName[] = ['maxdec', 'maxlen', 'minlen'];
const numberRules: RuleName[] = ['maxval', 'minval'];

/** A node of an interface. In the file its fields' rules are lists parallel to `fields`. */
export type InterfaceNode = {
  name: string;
  interfaceid: string;
  fields?: string[];
  namespaces?: string[];
  namespacealiases?: string[];
  extname?: string;
  namespacealias?: string;
  elms: InterfaceField[];
  elmsmap: Record<string, InterfaceField>;
} & { [Rule in RuleName]?: unknown[] };

export interface Interface {
  name: string;
  nodes: InterfaceNode[];
  nodesmap: Record<string, InterfaceNode>;
  servicetype?: string;
  ignorenamespaces?: string;
  dateformat?: string;
  /**
   * "Y" lets requests wait in the phone while the bank can't be reached, to be sent again later. They are kept
   * readable, so none may hold a secret. A payment could be made twice, so `movesmoney` must be "N" too.
   */
  offlinesupport?: 'Y' | 'N';
  movesmoney?: 'Y' | 'N';
  /** "Y" if only customers who are logged in can use the service. */
  sessionrequired?: 'Y' | 'N';
}

/** The same for the app's own services, which have no other rules. */
type OwnServices = Record<string, { session: string }>;

/** Builds the map in which a service, its nodes and the rules of its fields are found. */
function loadInterfaces(): void {
  const { data } = fernlight;
  data.interfacesmap = {};
  for (const definition of data.contents.interfaces as (Interface & { internalInterfaces?: OwnServices })[]) {
    data.internalInterfaces ??= definition.internalInterfaces;
    if (!definition.name) continue;
    definition.nodesmap = {};
    for (const node of definition.nodes) definition.nodesmap[node.name] = addFieldRules(node);
    data.interfacesmap[definition.name] = definition;
  }
}

function addFieldRules(node: InterfaceNode): InterfaceNode {
  node.elms = (node.fields ?? []).map((name, index) => fieldRules(node, name, index));
  node.elmsmap = Object.fromEntries(node.elms.map((field) => [`${node.name}__${field.name}`, field]));
  return node;
}

function fieldRules(node: InterfaceNode, name: string, index: number): InterfaceField {
  const entry = (rule: RuleName) => node[rule]![index];
  const field: Record<string, unknown> = { name };
  for (const rule of textRules) field[rule] = entry(rule);
  for (const rule of wholeNumberRules) field[rule] = getInt(entry(rule));
  for (const rule of numberRules) field[rule] = getFloat(entry(rule));
  if (node.namespaces) {
    field.namespace = node.namespaces[index];
    field.namespacealias = node.namespacealiases?.[index];
  }
  return field as unknown as InterfaceField;
}

const databaseActions = /_(Query|New|Modify|Delete|Authorize)$/;

/** A database has one request for each action. */
export function ownerOf(name: string): string {
  const owner = name.replace(databaseActions, '');
  return fernlight.data.interfacesmap[owner]?.servicetype === 'DATABASE' ? owner : serviceOf(name);
}

export const definitionOf = (name: string): Interface | undefined =>
  fernlight.data.interfacesmap[ownerOf(name)];

/** "DATABASE", "ISO8583", "SOAP", or anything else for a plain service. */
export const typeOf = (name: string): string => definitionOf(name)?.servicetype ?? '';

/** The name under which a screen has a request's data. Those of a database share them. */
export const dataName = (name: string): string => (typeOf(name) === 'DATABASE' ? ownerOf(name) : name);

/** Whether requests to a service may wait in the phone until the bank can be reached. */
export function mayWait(name: string): boolean {
  const { offlinesupport, movesmoney } = definitionOf(name) ?? {};
  return offlinesupport === 'Y' && movesmoney === 'N';
}

const data = { loadInterfaces };
publish(fernlight.data, data);
declare module '../../runtime/namespace.ts' {
  interface Data extends Published<typeof data> {
    interfacesmap: Record<string, Interface>;
    internalInterfaces?: OwnServices;
  }
}
