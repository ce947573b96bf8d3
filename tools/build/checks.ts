import { readFileSync } from 'node:fs';
import { pathToFileURL } from 'node:url';
import { findFunction } from '../../src/runtime/hooks.ts';
import { fernlight } from '../../src/runtime/namespace.ts';
import type { Areas } from './areas.ts';
import { unfitSettings } from './deskSettings.ts';
import { wrongValues } from './handedOn.ts';
import { unknownIds } from './ids.ts';
import { allMenus, forgottenRows } from './menus.ts';
import { calledFromBelow, isBelowAreas, unknownNames, unknownViews } from './names.ts';
import { meantBy } from './nearest.ts';
import { findUnreadable } from './oldestWebViews.ts';
import type { Page } from './pages.ts';
import { openProject } from './project.ts';
import { forgottenAnswers } from './promises.ts';
import { readExports } from './scripts.ts';
import { root, type Source, sourceFiles, sourcePath } from './sources.ts';
import { startPage } from './startPage.ts';
import { unwrittenNames } from './styleNames.ts';

/** Finds faults that only a customer would notice otherwise. Returns a line for each, with what to do. */
export async function findFaults(pages: Page[], areas: Areas): Promise<string[]> {
  const { owners, ofAreas } = await readOwners(areas);
  const exports = await readExports(pages.map(({ source }) => source));
  for (const page of pages) exports.get(page.screen)?.push(...(await membersFor(page)));
  const exported = new Set([...exports.values()].flat());
  const [scripts, pieces, styles] = ['.ts', '.tsx', '.css'].map(readSources);
  const sources = [...scripts, ...pieces];
  const project = openProject();
  const faults = [
    ...unfitSettings(scripts, process.env),
    ...pages.flatMap((page) => wrongExports(page, exports.get(page.screen) ?? [], owners, areas)),
    ...pages.flatMap((page) => wrongHooks(page, exports.get(page.screen) ?? [])),
    ...tooEarly(sources, owners, ofAreas, areas),
    ...unknownIds(pages, scripts, project),
    ...wrongValues(pages, await allMenus(), scripts, project),
    ...forgottenAnswers(project),
    ...unknownNames(pages, sources, new Set([...exported, ...owners.keys()])),
    ...calledFromBelow(sources, ofAreas, exported),
    ...unknownViews(pages, sources),
    ...(await forgottenRows()),
    ...unwrittenNames([await startPage(), ...pages.map(({ markup }) => markup)], scripts, styles),
    ...[...sources, ...styles].flatMap(({ path, text }) => findUnreadable(path, text)),
  ];
  project.api.close();
  return faults;
}

function readSources(ending: string): Source[] {
  return sourceFiles(ending).map((file) => ({ path: sourcePath(file), text: readFileSync(file, 'utf8') }));
}

/**
 * The area that brings each shared operation, by its name under `fernlight.app`; empty for the start page. `ofAreas`
 * are those that an area has written itself, even if the start page or the kit brings them.
 */
async function readOwners({ start, late }: Areas) {
  const owners = new Map<string, string>();
  const ofAreas = new Set<string>();
  for (const [area, modules] of [['', start] as const, ...late]) {
    const written = modules.filter((module) => module.startsWith('src/screens/'));
    for (const some of [modules.filter((module) => !written.includes(module)), written]) {
      for (const module of some) await import(pathToFileURL(`${root}/${module}`).href);
      const found = operationsOf(fernlight.app).filter((name) => !owners.has(name));
      for (const name of found) owners.set(name, area);
      if (some === written) for (const name of found) ofAreas.add(name);
    }
  }
  return { owners, ofAreas };
}

function operationsOf(part: object, prefix = ''): string[] {
  return Object.entries(part).flatMap(([name, member]) => {
    if (typeof member === 'function') return [prefix + name];
    return typeof member === 'object' && member ? operationsOf(member, `${prefix}${name}.`) : [];
  });
}

/** If a page runs members of a group, such as "IRCTC_Search.confirmFare": those that its script exports. */
async function membersFor({ operations, source: { script } }: Page): Promise<string[]> {
  const isMember = (name: string) => name.includes('.');
  if (!script || ![...operations].some((name) => isMember(name) && !findFunction(name))) return [];
  return operationsOf(await import(pathToFileURL(script).href)).filter(isMember);
}

function wrongExports(
  { screen, operations, source }: Page,
  exports: string[],
  owners: Map<string, string>,
  areas: Areas,
): string[] {
  const needed = ['', undefined, ...areas.neededBy(sourcePath(source.script ?? source.page))];
  const atHand = [...exports, ...[...owners.keys()].filter((name) => needed.includes(owners.get(name)))];
  return [
    ...exports
      .filter((name) => owners.has(name))
      .map((name) => `${screen}: a shared operation is called "${name}" too. Rename the export`),
    ...[...operations]
      .filter((name) => !exports.includes(name))
      .filter((name) => !findFunction(name) || !needed.includes(owners.get(name)))
      .map(
        (name) =>
          `${screen}: its page runs "${name}", which doesn't exist. Export it from the screen's script${meantBy(name, atHand)}`,
      ),
  ];
}

/** Hooks that the app would never call, and a back key that would leave a page with several views from any of them. */
export function wrongHooks({ screen, source, markup }: Page, exports: string[]): string[] {
  const hooks = [`load_${screen}`, `${screen}_Shown`];
  const misspelt = exports.flatMap((name) => {
    const hint = name === 'backPressed' ? '' : meantBy(name, ['backPressed']);
    if (hint) return `${screen}: nothing calls its export "${name}"${hint}`;
    if (hooks.includes(name) || !/^(pre)?load_|_(shown?|load(ed)?)$/i.test(name)) return [];
    return `${screen}: nothing calls its export "${name}". Rename it to ${hooks.join(' or ')}`;
  });
  if (!source.script || exports.includes('backPressed') || !markup.includes('data-view=')) return misspelt;
  return [
    ...misspelt,
    `${screen}: the back key would leave the page from any view. Export the "backPressed" of its flow or the "back" of its views`,
  ];
}

/** An area's operations are there from its first screen on; others may call its entries only. */
function tooEarly(
  sources: Source[],
  owners: Map<string, string>,
  ofAreas: Set<string>,
  areas: Areas,
): string[] {
  const late = [...owners].filter(([, area]) => area).map(([name]) => name);
  if (late.length === 0) return [];
  // Code that looks for an operation first can do without it, or loads the kit.
  const use = new RegExp(
    `(?:\\bapp\\.|(?<!\\b(?:callArea|findFunction)\\()['"\`])(${late.join('|').replaceAll('.', '\\.')})\\b`,
    'g',
  );
  // The kit calls nothing that comes later, and the bank's names call nothing at all.
  const callers = sources.filter(({ path }) => !/^src\/(bank|kit)\//.test(path));
  return callers.flatMap(({ path, text }) => {
    const wrong = [...text.matchAll(use)].filter(([, name]) => {
      // `calledFromBelow` reports the callers that may never call it.
      if (ofAreas.has(name) && isBelowAreas(path)) return false;
      const owner = owners.get(name) ?? '';
      return owner !== areas.areaOf(path) && !areas.neededBy(path).includes(owner);
    });
    return [...new Set(wrong.map(([, name]) => name))].map((name) => {
      const owner = owners.get(name);
      const advice =
        owner === 'kit'
          ? 'Add its piece to those of the start page in tools/build/areas.ts'
          : `Publish it from src/screens/${owner}/entries.ts`;
      return `${path}: "${name}" may not be loaded yet. ${advice}`;
    });
  });
}
