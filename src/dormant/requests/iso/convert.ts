import type { DataRecord } from '../../../runtime/data/tree.ts';
import type { DataNode } from '../../../runtime/definition.ts';
import { runHook } from '../../../runtime/hooks.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { isNull } from '../../../runtime/values.ts';
import type { InterfaceField } from '../definitions.ts';
import { interfaceOf, withoutFill } from './fields.ts';

/*
 * An ISO 8583 message is flat: its fields have numbers, and a node of the screen travels as one text, spread
 * over the fields that its definition names.
 */

const isNode = (value: unknown): value is DataRecord => typeof value === 'object' && value !== null;
const isNumber = ({ dtyp }: InterfaceField) => dtyp === 'NUMBER' || dtyp === 'INTEGER';

/** For each node its records as one text. */
let blocks = new Map<string, string>();

/** Packs a request, in place, into the fields of its message. */
function convertRequest(interfaceName: string, request: DataRecord): void {
  const { data, iso } = fernlight;
  if (runHook(iso, 'preConvertRequest')) {
    blocks = new Map();
    for (const [name, node] of Object.entries(request)) {
      const owner = data.scrmetadata.nodesmap[name]?.ifaceid;
      if (owner === interfaceName) iso.convertNode(interfaceName, node, name);
    }
    request.Message_Req ??= {};
    for (const node of data.scrmetadata.nodes) {
      if (isNull(node.isotags)) continue;
      spread(node, request.Message_Req);
      delete request.Message_Req[node.name];
    }
  }
  runHook(iso, 'postConvertRequest');
}

/** Adds a node and all below it to the blocks. Amounts of the message itself become hundredths in place. */
function convertNode(interfaceName: string, node: unknown, name: string): void {
  if (Array.isArray(node)) {
    for (const record of node) convertNode(interfaceName, record, name);
    return;
  }
  if (!isNode(node)) return;
  const { iso } = fernlight;
  const fields = interfaceOf(name)?.nodesmap[name]?.elms ?? [];
  if (name === 'Message_Req') {
    for (const field of fields) {
      const isAmount = field.cents === 'Y' && isNumber(field) && !isNull(node[field.name]);
      if (isAmount) node[field.name] = String(iso.getCents(node[field.name]));
    }
  } else if (fields.length > 0) {
    const record = fields.map((field) => iso.padField(name, field.name, node[field.name]));
    blocks.set(name, (blocks.get(name) ?? '') + record.join(''));
  }
  for (const [member, child] of Object.entries(node)) convertNode(interfaceName, child, member);
}

/** Splits a node's block over the message's fields, as much as each takes. */
function spread({ name, isotags }: DataNode, message: DataRecord): void {
  let rest = blocks.get(name);
  if (!rest) return;
  const rules = interfaceOf(name)?.nodesmap.Message_Req?.elmsmap;
  for (const tag of isotags!.split(',')) {
    const share = rest ? longestShare(rules?.[`Message_Req__${tag}`]) : 0;
    if (share === undefined) continue;
    message[tag] = rest.slice(0, share);
    rest = rest.slice(share);
  }
}

/** Undefined for a field whose kind of length is unknown: that field is left alone. */
function longestShare(rule: InterfaceField | undefined): number | undefined {
  if (!rule) return 999;
  if (rule.lentyp === 'V') return (rule.maxlen ?? 999) > 99 ? 999 : 99;
  return rule.lentyp === 'F' ? (rule.minlen ?? 0) : undefined;
}

/** Unpacks a reply, in place, into the nodes of the screen. */
function convertResponse(interfaceName: string, reply: DataRecord): void {
  const { data, iso, util } = fernlight;
  const message = reply.Message_Res;
  if (!isNode(message)) return;
  for (const { name } of interfaceOf('Message_Res')?.nodesmap.Message_Res?.elms ?? []) {
    if (name in message) message[name] = iso.ripField('Message_Res', name, message[name]);
  }
  const replyName = `${util.getIfaceId(interfaceName)}_Res`;
  for (const node of data.scrmetadata.nodes) {
    if (isNull(node.isotags) || node.ifaceid !== replyName) continue;
    const tags = node.isotags.split(',');
    const records = unpack(node, tags.map((tag) => message[tag] ?? '').join(''));
    for (const tag of tags) delete message[tag];
    const place = node.parent === 'Message_Res' ? message : reply;
    place[node.name] = node.reltype === '1:N' ? records : (records[0] ?? {});
  }
}

/**
 * Cuts a block into records by the lengths of the fields. A shorter field can only be the very last one: the
 * bank has to fill up the others, amounts in hundredths included.
 */
function unpack({ name }: DataNode, block: string): DataRecord[] {
  const fields = interfaceOf(name)?.nodesmap[name]?.elms ?? [];
  const length = fields.reduce((sum, { minlen }) => sum + (minlen ?? 0), 0);
  const records: DataRecord[] = [];
  for (let start = 0; length > 0 && start < block.length; start += length) {
    const record: DataRecord = {};
    let place = start;
    for (const field of fields) {
      const text = block.slice(place, place + (field.minlen ?? 0));
      record[field.name] = fernlight.iso.ripField(name, field.name, withoutFill(text, field));
      place += field.minlen ?? 0;
    }
    records.push(record);
  }
  return records;
}

const iso = { convertRequest, convertNode, convertResponse };
publish(fernlight.iso, iso);
declare module '../../../runtime/namespace.ts' {
  interface Iso extends Published<typeof iso> {}
}
