import { readListAt } from './lists.ts';

/** A name, or several in a list, for what a loop takes from each member. */
const taken = '(\\w+|\\[[\\w, ]+\\])';

/**
 * What the loops of a source run for each member of a list that it holds, with the member in place: "fillField('amount')"
 * and "fillField('remarks')" for `for (const id of ['amount', 'remarks']) fillField(id)`.
 */
export function writtenOut(text: string): string {
  const loops = [...text.matchAll(new RegExp(`^( *)for \\(const ${taken} of `, 'gm'))].map(
    ({ 0: head, 1: indent, 2: name, index }) => {
      const rest = text.slice(index + head.length);
      const [first] = rest.split(';\n', 1);
      const body = first.includes(') {\n') ? rest.split(`\n${indent}}`, 1)[0] : first;
      return { list: rest, name, body };
    },
  );
  const calls = [...text.matchAll(/(\[[^[\]]*\]|\b\w+)\.(?:every|filter|find|forEach|map|some)\(/g)].map(
    ({ 0: head, 1: list, index }) => {
      const [run = ''] = readListAt(text, index + head.length - 1);
      const arrow = new RegExp(`^\\(${taken}\\) => (.*)$`, 's').exec(run);
      return arrow ? { list, name: arrow[1], body: arrow[2] } : { list, name: 'one', body: `${run}(one)` };
    },
  );
  const written = [...loops, ...calls].flatMap(({ list, name, body }) =>
    membersOf(list, text).map((member) => {
      const values = name.startsWith('[') ? readListAt(member, 0) : [member];
      const put = (code: string, one: string, place: number) =>
        code.replace(new RegExp(`(?<![.\\w])${one}\\b`, 'g'), () => values[place] ?? one);
      return name.match(/\w+/g)!.reduce(put, body);
    }),
  );
  return written.join('\n');
}

/** The members of the list or record that an expression begins with, or that is a constant of the source. */
export function membersOf(expression: string, text: string): string[] {
  const [head, entries, name] = /^(?:Object\.(entries|values)\()?(\w+)?/.exec(expression)!;
  const constant = name && new RegExp(`\\bconst ${name}\\b[^=;]* = (?=[[{])`).exec(text);
  const source = constant
    ? text.slice(constant.index + constant[0].length)
    : expression.slice(name ? 0 : head.length);
  if (!source.startsWith(entries ? '{' : '[')) return [];
  const members = readListAt(source, 0);
  if (!entries) return members;
  return members.flatMap((member) => {
    const [, key, value] = /^'?([\w-]+)'?: (.*)$/s.exec(member) ?? [];
    if (!key) return [];
    return entries === 'values' ? value : `['${key}', ${value}]`;
  });
}
