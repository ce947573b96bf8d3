import { fernlight, publish } from './namespace.ts';
import { getFloat, getInt, isNull } from './values.ts';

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
  sessionrequired?: string;
  ignorenamespaces?: string;
  dateformat?: string;
  /**
   * "Y" lets requests wait in the phone while the bank can't be reached, to be sent again later. They are kept
   * readable, so none may hold a secret. A payment could be made twice, so `movesmoney` must be "N" too.
   */
  offlinesupport?: 'Y' | 'N';
  movesmoney?: 'Y' | 'N';
}

interface InternalInterfaces {
  internalInterfaces: Record<string, { session: string }>;
}

type Entry = Interface | InternalInterfaces;

/** Builds the map through which the pipeline finds an interface, its nodes and the rules of its fields. */
function loadInterfaces(): void {
  const entries = fernlight.data.contents.interfaces as Entry[];
  fernlight.data.interfaces = entries;
  fernlight.data.interfacesmap = {};
  for (const entry of entries) {
    if (!isNull((entry as Interface).name)) {
      const definition = entry as Interface;
      definition.nodesmap = {};
      for (const node of definition.nodes) definition.nodesmap[node.name] = addFieldRules(node);
      fernlight.data.interfacesmap[definition.name] = definition;
    } else if (Object.keys(entry)[0] === 'internalInterfaces') {
      fernlight.data.internalInterfaces = (entry as InternalInterfaces).internalInterfaces;
    }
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

const data = { loadInterfaces };
publish(fernlight.data, data);
type Published = typeof data;
declare module './namespace.ts' {
  interface Data extends Published {
    interfaces: Entry[];
    interfacesmap: Record<string, Interface>;
    internalInterfaces?: Record<string, { session: string }>;
  }
}
