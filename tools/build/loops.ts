import { readListAt } from './lists.ts';

/** Code that runs for each member of a list. `name` is what it calls the member, or "[key, value]" for its parts. */
interface Loop {
  list: string;
  name: string;
  body: string;
}

const names = '(\\w+|\\[[\\w, ]+\\])';

/**
 * Writes out what the loops of a source run, once for each member: "fillField('amount')" and "fillField('remarks')" for
 * `for (const id of ['amount', 'remarks']) fillField(id)`.
 */
export function unrollLoops(text: string): string {
  return [...forLoops(text), ...callsForEach(text)]
    .flatMap((loop) => membersOf(loop.list, text).map((member) => runWith(member, loop)))
    .join('\n');
}

/** `for (const name of list) body` */
function forLoops(text: string): Loop[] {
  const heads = text.matchAll(new RegExp(`^( *)for \\(const ${names} of `, 'gm'));
  return [...heads].map(({ 0: head, 1: indent, 2: name, index }) => {
    const list = text.slice(index + head.length);
    const [line] = list.split(';\n', 1);
    return { list, name, body: line.includes(') {\n') ? list.split(`\n${indent}}`, 1)[0] : line };
  });
}

/** `list.map((name) => body)`, or `list.map(body)` with a function's name. */
function callsForEach(text: string): Loop[] {
  const heads = text.matchAll(/(\[[^[\]]*\]|\b\w+)\.(?:every|filter|find|forEach|map|some)\(/g);
  return [...heads].map(({ 0: head, 1: list, index }) => {
    const [run = ''] = readListAt(text, index + head.length - 1);
    const [, name = 'one', body = `${run}(one)`] =
      new RegExp(`^\\(${names}\\) => (.*)$`, 's').exec(run) ?? [];
    return { list, name, body };
  });
}

/** The body with the member in place of its name. */
function runWith(member: string, { name, body }: Loop): string {
  const values = name.startsWith('[') ? readListAt(member, 0) : [member];
  const put = (code: string, one: string, place: number) =>
    code.replace(new RegExp(`(?<![.\\w])${one}\\b`, 'g'), () => values[place] ?? one);
  return name.match(/\w+/g)!.reduce(put, body);
}

/** The members of the list or record that an expression begins with, or that is a constant of the source. */
export function membersOf(expression: string, text: string): string[] {
  const [head, ofRecord, name] = /^(?:Object\.(entries|values)\()?(\w+)?/.exec(expression)!;
  const constant = name && new RegExp(`\\bconst ${name}\\b[^=;]* = (?=[[{])`).exec(text);
  const source = constant
    ? text.slice(constant.index + constant[0].length)
    : expression.slice(name ? 0 : head.length);
  if (!source.startsWith(ofRecord ? '{' : '[')) return [];
  const members = readListAt(source, 0);
  if (!ofRecord) return members;
  return members.flatMap((member) => {
    const [, key, value] = /^'?([\w-]+)'?: (.*)$/s.exec(member) ?? [];
    if (!key) return [];
    return ofRecord === 'values' ? value : `['${key}', ${value}]`;
  });
}
