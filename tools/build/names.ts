import { findFunction } from '../../src/runtime/hooks.ts';
import { fernlight, isGroup } from '../../src/runtime/namespace.ts';
import { headerInterfaceId } from '../../src/runtime/server/request.ts';
import { answeredInterfaces } from '../../standin/bank/findService.ts';
import { readListAt } from './lists.ts';
import type { Page } from './pages.ts';
import { type Source, sourcePath } from './sources.ts';

/** Screens, services, data nodes and operations that are named somewhere and that nobody has. */
export function unknownNames(pages: Page[], sources: Source[], exported: Set<string>): string[] {
  const screens = new Set(pages.map(({ screen }) => screen));
  const nodes = new Set(pages.flatMap(({ definition }) => definition.nodes.map(({ name }) => name)));
  const kinds = [
    {
      use: /\blaunchScreen\(\s*'(\w+)'|\bscreen: '(\w+)'/g,
      isKnown: (name: string) => screens.has(name),
      advice: 'is no screen',
    },
    {
      // What customers ask of the bank's clerks is written in capitals.
      use: /\bcallBank\(\s*'(\w+)'|\bservice: '([A-Z]\w*[a-z]\w*)'/g,
      isKnown: (name: string) => answeredInterfaces.has(headerInterfaceId(name)),
      advice: "is no service of the bank. Answer it in your area's file in standin/bank/services",
    },
    {
      use: /\bscrdata\.(\w+)/g,
      isKnown: (name: string) => nodes.has(name),
      advice: 'is a data node that no page shows',
    },
    {
      use: /(?<!["']fernlight\.)\bapp\.(\w+(?:\.\w+)?)\(|\b(?:callArea|findFunction)\(\s*'([\w.]+)'|\brun: '([\w.]+)'/g,
      isKnown: (name: string, text: string) => {
        const [first] = name.split('.');
        const member = fernlight.app[first];
        // Who looks whether an operation is there can do without it.
        const isOptional = text.includes(`typeof app.${first} === 'function'`);
        return exported.has(first) || !!findFunction(name) || (member && !isGroup(member)) || isOptional;
      },
      advice: 'is an operation that nothing publishes and no screen exports',
    },
  ];
  return sources.flatMap(({ path, text }) =>
    kinds.flatMap(({ use, isKnown, advice }) => {
      const names = [...text.matchAll(use)].map((found) => found.slice(1).find(Boolean)!);
      return [...new Set(names)]
        .filter((name) => !isKnown(name, text))
        .map((name) => `${path}: "${name}" ${advice}`);
    }),
  );
}

/** Views that a road names among its steps, or a script defines, and that its page doesn't have. */
export function unknownViews(pages: Page[], sources: Source[]): string[] {
  const pageOf = new Map(pages.map((page) => [page.source.script && sourcePath(page.source.script), page]));
  const all = pages.flatMap(viewsOf);
  return sources.flatMap(({ path, text }) => {
    const named = namedViews(text);
    const page = pageOf.get(path);
    // What pages share is for any of them.
    const known = new Set(page ? viewsOf(page) : all);
    // A page without views is one by itself.
    if (known.size === 0 && named.length === 1) return [];
    const advice = page ? `Its page has ${[...known].join(', ')}` : 'Name it in the page';
    return [...new Set(named)]
      .filter((name) => !known.has(name))
      .map((name) => `${path}: "${name}" is no view. ${advice}`);
  });
}

const viewsOf = ({ markup }: Page): string[] =>
  [...markup.matchAll(/\bdata-view="([^"]+)"/g)].flatMap(([, names]) => names.split(' '));

function namedViews(text: string): string[] {
  const lists = text.matchAll(/\bsteps: (?=\[)|\bdefineViews\((?=\{)/g);
  return [...lists].flatMap(({ 0: head, index }) =>
    readListAt(text, index + head.length).flatMap(
      (one) => /^'(\w+)'$|^(\w+): \{|\bview: '(\w+)'/.exec(one)?.slice(1).find(Boolean) ?? [],
    ),
  );
}
