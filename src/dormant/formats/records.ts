/*
 * Adds helpers to the shared `util` for reducing values to one number, testing a node's ancestry
 * and writing a record as XML. For XML, `json2xml` picks the root and `element` calls itself for
 * the members below it. The namespaces in force travel down with these calls, so that
 * `declarations` writes just the new ones.
 */
import { fernlight, publish } from '../../runtime/namespace.ts';

/** One number from many; the values are read as whole numbers. */
function groupFunction(values: unknown[], name: string): number {
  // Decimals are cut off before any calculation, so "12.9" counts as 12.
  const numbers = values.map((value) => Number.parseInt(String(value), 10));
  const sum = numbers.reduce((total, number) => total + number, 0);
  if (name === 'sum') return sum;
  // Testing the sum also covers an empty list, which would otherwise divide 0 by 0.
  if (name === 'avg') return sum === 0 ? 0 : sum / numbers.length;
  if (name === 'min') return Math.min(...numbers);
  if (name === 'max') return Math.max(...numbers);
  fernlight.util.displayMessage('PLQ-ERROR', 'not a valid function');
  return 0;
}

/**
 * A node without a definition counts as nobody's child.
 */
function isChild(node: string, ancestor: string): boolean {
  return fernlight.data.scrmetadata.nodesmap[node]?.parents.includes(ancestor) ?? false;
}

type Value = string | number | boolean | null | Value[] | { [name: string]: Value };
type Scope = Record<string, string>;

/**
 * A record as XML text: members with an at sign are attributes, "$" is the text, the others are elements.
 * Null when the record has no member for the root.
 */
function json2xml(record: Value): string | null {
  if (typeof record !== 'object' || record === null || Array.isArray(record)) return null;
  // The first member without an at sign becomes the root; other members beside it are left out.
  const root = Object.keys(record).find((name) => !name.includes('@'));
  return root === undefined ? null : element(root, record[root], {});
}

function element(name: string, value: Value, outer: Scope): string {
  // Each item becomes an element of the same name, so an empty list writes nothing.
  if (Array.isArray(value)) return value.map((item) => element(name, item, outer)).join('');
  const members = typeof value === 'object' && value !== null ? value : { $: value };
  // The copy lets a declaration reach this element's children but not its siblings.
  const scope = { ...outer };
  let attributes = '';
  let children = '';
  for (const [member, content] of Object.entries(members)) {
    if (member === '@xmlns') attributes += declarations(content as Record<string, string>, scope);
    else if (member.startsWith('@')) attributes += ` ${member.slice(1)}="${escapeXml(content)}"`;
  }
  for (const [member, content] of Object.entries(members)) {
    if (member !== '$' && !member.startsWith('@')) children += element(member, content, scope);
  }
  const inner = escapeXml(members.$) + children;
  return inner ? `<${name}${attributes}>${inner}</${name}>` : `<${name}${attributes}/>`;
}

/** The namespaces that aren't in force yet; from here on they are. */
function declarations(namespaces: Record<string, string>, scope: Scope): string {
  // A prefix that an outer element already binds to the same address is skipped; one bound to a
  // different address is declared again.
  return Object.entries(namespaces)
    .filter(([prefix, address]) => scope[prefix] !== address)
    .map(([prefix, address]) => {
      scope[prefix] = address;
      return ` ${prefix === '$' ? 'xmlns' : `xmlns:${prefix}`}="${escapeXml(address)}"`;
    })
    .join('');
}

const entities: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;' };

function escapeXml(value: unknown): string {
  // Null and undefined become empty text, while 0 and false are written out. One pass over the
  // text keeps the ampersands of new entities from being escaped again.
  return String(value ?? '').replace(/[&<>"]/g, (character) => entities[character]);
}

const util = { groupFunction, isChild, json2xml };
publish(fernlight.util, util);
declare module '../../runtime/namespace.ts' {
  interface Util extends Published<typeof util> {}
}
