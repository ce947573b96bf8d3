import { readFile } from 'node:fs/promises';
import { pathToFileURL } from 'node:url';
import { findFunction } from '../../src/runtime/hooks.ts';
import { fernlight } from '../../src/runtime/namespace.ts';
import { headerInterfaceId } from '../../src/runtime/server/request.ts';
import { answeredInterfaces } from '../../standin/bank/findService.ts';
import type { Areas } from './areas.ts';
import { findUnreadable } from './oldestWebViews.ts';
import type { Page } from './pages.ts';
import { readExports } from './scripts.ts';
import { root, sourceFiles, sourcePath } from './sources.ts';

interface Source {
  path: string;
  text: string;
}

/** Finds what would only show when a customer comes by. Answers a line for each fault, with what to do. */
export async function findFaults(pages: Page[], areas: Areas): Promise<string[]> {
  const owners = await readOwners(areas);
  const exports = await readExports(pages.map(({ source }) => source));
  const [sources, styles] = await Promise.all([readSources('.ts', '.tsx'), readSources('.css')]);
  return [
    ...pages.flatMap((page) => wrongExports(page, exports.get(page.screen) ?? [], owners, areas)),
    ...tooEarly(sources, owners, areas),
    ...unknownIds(pages, sources),
    ...unknownNames(pages, sources),
    ...[...sources, ...styles].flatMap(({ path, text }) => findUnreadable(path, text)),
  ];
}

function readSources(...endings: string[]): Promise<Source[]> {
  return Promise.all(
    endings.flatMap(sourceFiles).map(async (file) => ({
      path: sourcePath(file),
      text: await readFile(file, 'utf8'),
    })),
  );
}

/** The area that brings each shared operation, by its name under `fernlight.app`; empty for the start page. */
async function readOwners({ start, late }: Areas): Promise<Map<string, string>> {
  const owners = new Map<string, string>();
  for (const [area, modules] of [['', start] as const, ...late]) {
    for (const module of modules) await import(pathToFileURL(`${root}/${module}`).href);
    for (const name of operationsOf(fernlight.app)) if (!owners.has(name)) owners.set(name, area);
  }
  return owners;
}

function operationsOf(part: object, prefix = ''): string[] {
  return Object.entries(part).flatMap(([name, member]) => {
    if (typeof member === 'function') return [prefix + name];
    return typeof member === 'object' && member ? operationsOf(member, `${prefix}${name}.`) : [];
  });
}

function wrongExports(
  { screen, operations, source }: Page,
  exports: string[],
  owners: Map<string, string>,
  areas: Areas,
): string[] {
  const needed = ['', undefined, ...areas.neededBy(sourcePath(source.script ?? source.page))];
  return [
    ...exports
      .filter((name) => owners.has(name))
      .map((name) => `${screen}: its export "${name}" hides a shared operation. Give it another name`),
    ...[...operations]
      .filter((name) => !exports.includes(name.split('.')[0]))
      .filter((name) => !findFunction(name) || !needed.includes(owners.get(name)))
      .map((name) => `${screen}: its page runs "${name}", which nothing publishes`),
  ];
}

/** An area's operations are there from its first screen on; others may call its entries only. */
function tooEarly(sources: Source[], owners: Map<string, string>, areas: Areas): string[] {
  const late = [...owners].filter(([, area]) => area).map(([name]) => name);
  if (late.length === 0) return [];
  // Who looks for an operation first can do without it, or has the kit brought.
  const use = new RegExp(
    `(?:\\bapp\\.|(?<!\\b(?:callArea|findFunction)\\()['"\`])(${late.join('|').replaceAll('.', '\\.')})\\b`,
    'g',
  );
  // A piece calls back the screen that it stands in; only the side menu leads elsewhere.
  const callers = sources.filter(({ path }) => !/^src\/kit\/(?!sideMenu)/.test(path));
  return callers.flatMap(({ path, text }) => {
    const wrong = [...text.matchAll(use)].filter(([, name]) => {
      const owner = owners.get(name) ?? '';
      return owner !== areas.areaOf(path) && !areas.neededBy(path).includes(owner);
    });
    return [...new Set(wrong.map(([, name]) => name))].map((name) => {
      const owner = owners.get(name);
      const advice =
        owner === 'kit'
          ? 'Let its piece come with the start in tools/build/areas.ts'
          : `Publish it from src/screens/${owner}/entries.ts`;
      return `${path}: "${name}" may not be there yet. ${advice}`;
    });
  });
}

/** Shared functions that look for an element by its id, with the position of that parameter. */
function readFinders(sources: Source[]): Map<string, number> {
  const finders = new Map([['getElementById', 0]]);
  const functions = sources.flatMap(({ path, text }) =>
    path.startsWith('src/screens/')
      ? []
      : [...text.matchAll(/\nexport (?:async )?function (\w+)\(([^)]*)\)([\s\S]*?)\n}/g)],
  );
  // A function that hands its parameter to such a function is one too.
  for (let known = 0; known < finders.size; ) {
    known = finders.size;
    const names = [...finders.keys()].join('|');
    for (const [, name, parameters, body] of functions) {
      const position = parameters.split(',').findIndex((one) => {
        const parameter = /^\s*(\w+): string/.exec(one)?.[1];
        return parameter && new RegExp(`\\b(${names})\\(${parameter}\\b`).test(body);
      });
      if (position >= 0 && !finders.has(name)) finders.set(name, position);
    }
  }
  return finders;
}

function unknownIds(pages: Page[], sources: Source[]): string[] {
  const finders = readFinders(sources);
  const texts = new Map(sources.map(({ path, text }) => [path, text]));
  return pages.flatMap(({ screen, source, markup }) => {
    const script = source.script && texts.get(sourcePath(source.script));
    if (!script) return [];
    const known = new Set([...markup.matchAll(/\bid="([^"]+)"/g)].map(([, id]) => id));
    const imported = /[\s\S]*\bfrom '/.exec(script)?.[0] ?? '';
    const called = [...finders.keys()].filter((name) => new RegExp(`\\b${name}\\b`).test(imported));
    const call = new RegExp(
      `(?:document\\.|(?<![.\\w]))(${['getElementById', ...called].join('|')})\\(([^()]*)`,
      'g',
    );
    const named = [...script.matchAll(call)].flatMap(([, name, list]) => {
      const id = /^\s*'([\w-]+)'\s*$/.exec(list.split(',')[finders.get(name) ?? 0] ?? '')?.[1];
      return id ? [id] : [];
    });
    return [...new Set(named)]
      .filter((id) => !known.has(id))
      .map((id) => `${screen}: its script looks for the element "${id}", which its page doesn't have`);
  });
}

/** Screens, services and data nodes that are named somewhere and that nobody has. */
function unknownNames(pages: Page[], sources: Source[]): string[] {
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
  ];
  return sources.flatMap(({ path, text }) =>
    kinds.flatMap(({ use, isKnown, advice }) => {
      const names = [...text.matchAll(use)].map(([, one, other]) => one ?? other);
      return [...new Set(names)]
        .filter((name) => !isKnown(name))
        .map((name) => `${path}: "${name}" ${advice}`);
    }),
  );
}
