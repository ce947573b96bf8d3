import type { DataRecord } from '../data/tree.ts';
import type { InterfaceNode } from '../interfaces.ts';
import { fernlight, publish } from '../namespace.ts';
import { copyJSONObject } from '../values.ts';

/*
 * A screen names its nodes in its own way, a service may expect other names, and a SOAP service prefixes.
 */

/** How one screen differs from an interface. */
export interface InterfaceDetails {
  correctionreqd?: 'Y' | 'N';
  /** Node of the screen for each path in the reply: "Customer__Accounts". */
  ifaceextmap?: Record<string, string>;
}

const isNode = (value: unknown): value is DataRecord => typeof value === 'object' && value !== null;

const recordsOf = (node: DataRecord): DataRecord[] => (Array.isArray(node) ? node : [node]).filter(isNode);

function eachChild(
  node: DataRecord,
  visit: (record: DataRecord, child: DataRecord, name: string) => void,
): void {
  for (const record of recordsOf(node)) {
    for (const [name, child] of Object.entries(record)) if (isNode(child)) visit(record, child, name);
  }
}

function renameNode(parent: DataRecord, node: DataRecord, from: string, to: string): DataRecord {
  if (from !== to) {
    delete parent[from];
    parent[to] = node;
  }
  return parent[to];
}

const detailsOf = (interfaceName: string): InterfaceDetails | undefined =>
  fernlight.data.scrmetadata.ifacedet?.[interfaceName];

/** Gives a request the names that the service expects. What the definitions don't know stays as it is. */
function correctRequest(interfaceName: string, request: DataRecord): void {
  const { data, server, util } = fernlight;
  const definition = data.interfacesmap[util.getIfaceId(interfaceName)];
  const renames = detailsOf(interfaceName)?.correctionreqd ?? 'N';
  const prefixes =
    definition?.servicetype === 'SOAP' && (definition.ignorenamespaces || 'N') === 'N' ? 'Y' : 'N';
  if (renames === 'Y' || prefixes === 'Y') {
    for (const [name, node] of Object.entries(request)) {
      if (!server.correctReqNode(renames, prefixes, interfaceName, request, node, name)) break;
    }
  }
  if (request.FernlightMessage_Req) data.scrinterfaceData = request.FernlightMessage_Req;
}

/**
 * Corrects a node and all below it. Returns false at a node that the interface doesn't define, where the correction
 * ends.
 */
function correctReqNode(
  renames: string,
  prefixes: string,
  interfaceName: string,
  parent: DataRecord,
  node: unknown,
  name: string,
): boolean {
  if (!isNode(node)) return true;
  const { data, util } = fernlight;
  const interfaceNode =
    data.interfacesmap[util.getIfaceId(interfaceName)]?.nodesmap[data.scrmetadata.nodesmap[name]?.ifacename];
  if (!interfaceNode) return false;
  const external = (renames === 'Y' && interfaceNode.extname) || name;
  const alias = prefixes === 'Y' && interfaceNode.namespacealias;
  renameNode(parent, node, name, alias ? `${alias}:${external}` : external);
  for (const record of recordsOf(node)) {
    for (const [field, value] of Object.entries(record)) {
      if (isNode(value)) {
        if (!correctReqNode(renames, prefixes, interfaceName, record, value, field)) return false;
      } else if (prefixes === 'Y') prefixField(record, interfaceNode, name, field);
    }
  }
  return true;
}

function prefixField(record: DataRecord, node: InterfaceNode, nodeName: string, field: string): void {
  const alias = node.elmsmap[`${nodeName}__${field}`]?.namespacealias;
  if (alias) renameNode(record, record[field], field, `${alias}:${field}`);
}

/** Gives a reply the names that the screen uses. */
function correctResponse(interfaceName: string, body: DataRecord): void {
  const { data, util } = fernlight;
  if (detailsOf(interfaceName)?.correctionreqd === 'Y') {
    for (const [name, node] of Object.entries(body)) correctResNode(interfaceName, body, node, name, '');
  }
  const definition = data.interfacesmap[util.getIfaceId(interfaceName)];
  if (definition?.nodesmap.FernlightMessage_Res) data.scrresp = { FernlightMessage_Res: body };
}

function correctResNode(
  interfaceName: string,
  parent: DataRecord,
  node: unknown,
  name: string,
  above: string,
): void {
  if (!isNode(node)) return;
  const path = above ? `${above}__${name}` : name;
  const ownName = detailsOf(interfaceName)?.ifaceextmap?.[path] ?? name;
  const renamed = renameNode(parent, node, name, ownName);
  eachChild(renamed, (record, child, childName) =>
    correctResNode(interfaceName, record, child, childName, path),
  );
}

/** Makes a list of a node that the screen shows as one: the bank sends a single record without its list. */
function convertNodeToMultiRecord(parent: DataRecord, node: unknown, name: string): void {
  if (!isNode(node)) return;
  const isList = fernlight.data.scrmetadata.nodesmap[name]?.reltype === '1:N';
  if (isList && !Array.isArray(node)) parent[name] = [copyJSONObject(node)];
  eachChild(parent[name], convertNodeToMultiRecord);
}

function convertToMultiRecord(body: DataRecord): void {
  for (const [name, node] of Object.entries(body)) convertNodeToMultiRecord(body, node, name);
}

const server = {
  correctRequest,
  correctReqNode,
  correctResponse,
  correctResNode,
  convertNodeToMultiRecord,
  convertToMultiRecord,
  renameNode,
};
publish(fernlight.server, server);
type Published = typeof server;
declare module '../namespace.ts' {
  interface Server extends Published {}
}
