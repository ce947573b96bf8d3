import type { DataRecord } from '../../runtime/data/tree.ts';
import type { InterfaceDetails } from '../../runtime/definition.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { copyJSONObject } from '../../runtime/values.ts';
import { definitionOf, type InterfaceNode } from './definitions.ts';

/*
 * A screen names its nodes in its own way, a service may expect other names, and a SOAP service prefixes.
 */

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
export function correctRequest(interfaceName: string, request: DataRecord): void {
  const definition = definitionOf(interfaceName);
  const renames = detailsOf(interfaceName)?.correctionreqd ?? 'N';
  const prefixes =
    definition?.servicetype === 'SOAP' && (definition.ignorenamespaces || 'N') === 'N' ? 'Y' : 'N';
  if (renames === 'Y' || prefixes === 'Y') {
    for (const [name, node] of Object.entries(request)) {
      if (!correctReqNode(renames, prefixes, interfaceName, request, node, name)) break;
    }
  }
  if (request.FernlightMessage_Req) fernlight.data.scrinterfaceData = request.FernlightMessage_Req;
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
  const { nodesmap } = fernlight.data.scrmetadata;
  const interfaceNode = definitionOf(interfaceName)?.nodesmap[nodesmap[name]?.ifacename];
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
export function correctResponse(interfaceName: string, body: DataRecord): void {
  if (detailsOf(interfaceName)?.correctionreqd === 'Y') {
    for (const [name, node] of Object.entries(body)) correctResNode(interfaceName, body, node, name, '');
  }
  if (definitionOf(interfaceName)?.nodesmap.FernlightMessage_Res) {
    fernlight.data.scrresp = { FernlightMessage_Res: body };
  }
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

export function convertToMultiRecord(body: DataRecord): void {
  for (const [name, node] of Object.entries(body)) convertNodeToMultiRecord(body, node, name);
}

publish(fernlight.server, {
  correctRequest,
  correctReqNode,
  correctResponse,
  correctResNode,
  convertNodeToMultiRecord,
  convertToMultiRecord,
  renameNode,
});
