/*
 * Compares the names that pages, menus, scripts and styles use with what the modules define,
 * partly by loading these modules and partly by asking the TypeScript compiler. The shared
 * operations and the exports of the pages' scripts are collected first; the checks here and in
 * neighbouring modules then work from both, and their lines are joined into one list, which is
 * empty if none complains. Shared modules load before the dashboard's menu, because loading can
 * publish operations and a new name is credited to what was loaded last.
 */
import { readFileSync } from 'node:fs';
import { pathToFileURL } from 'node:url';
import { findFunction } from '../../src/runtime/hooks.ts';
import { fernlight } from '../../src/runtime/namespace.ts';
import { unfitSettings } from './deskSettings.ts';
import { wrongValues } from './handedOn.ts';
import { unknownIds } from './ids.ts';
import { allMenus, dashboardMenu, forgottenRows } from './menus.ts';
import { misreadValues } from './misread.ts';
import { copiedAliases, type Operations, openedWithNothing, unknownNames, wrongCalls } from './names.ts';
import { meantBy } from './nearest.ts';
import { findUnreadable } from './oldestWebViews.ts';
import type { Page } from './pages.ts';
import { openProject } from './project.ts';
import { readExports } from './scripts.ts';
import type { SharedModules } from './shared.ts';
import { missingFields } from './shownFields.ts';
import { root, type Source, sourceFiles, sourcePath } from './sources.ts';
import { startPage } from './startPage.ts';
import { unwrittenNames } from './styleNames.ts';

/** Finds faults that only a customer would notice otherwise. Returns a line for each, with what to do. */
export async function findFaults(pages: Page[], shared: SharedModules): Promise<string[]> {
  const operations = await readOperations(shared);
  const exports = await readExports(pages.map(({ source }) => source));
  // This extends the arrays inside the map, so that the set below, wrongExports and wrongHooks see
  // names such as "IRCTC_Search.confirmFare" as exports too.
  for (const page of pages) exports.get(page.screen)?.push(...(await membersFor(page)));
  const exported = new Set([...exports.values()].flat());
  const [scripts, pieces, styles] = ['.ts', '.tsx', '.css'].map(readSources);
  const sources = [...scripts, ...pieces];
  const project = openProject();
  const start = await startPage();
  const faults = [
    ...unfitSettings(scripts, process.env),
    ...pages.flatMap((page) => wrongExports(page, exports.get(page.screen) ?? [], operations, shared)),
    ...pages.flatMap((page) => wrongHooks(page, exports.get(page.screen) ?? [])),
    ...unknownIds(pages, start, scripts, project),
    ...wrongValues(pages, [...(await allMenus()), await dashboardMenu()], scripts, project),
    ...missingFields(pages, scripts, project),
    ...misreadValues(scripts, project),
    ...unknownNames(pages, sources),
    ...wrongCalls(sources, operations, exported, shared.isEarly),
    ...copiedAliases(sources),
    ...openedWithNothing(scripts),
    ...(await forgottenRows()),
    ...unwrittenNames([start, ...pages.map(({ markup }) => markup)], scripts, styles),
    ...[...sources, ...styles].flatMap(({ path, text }) => findUnreadable(path, text)),
  ];
  // The checks above ask the compiler through this API, so it closes only when all of them have
  // their answers.
  project.api.close();
  return faults;
}

function readSources(ending: string): Source[] {
  return sourceFiles(ending).map((file) => ({ path: sourcePath(file), text: readFileSync(file, 'utf8') }));
}

/** Loads the shared modules, to see what they publish. */
async function readOperations({ start, late }: SharedModules): Promise<Operations> {
  const operations: Operations = { all: new Set(), late: new Set(), ofAreas: new Set() };
  // There are four rounds: start modules outside the areas, start modules of areas, then the late
  // ones likewise. A name counts for the round in which it first appears. One that a late area
  // module adds is in all three sets; one that a start module has published never gets into
  // "late".
  for (const modules of [start, late]) {
    for (const isOfArea of [false, true]) {
      for (const module of modules) {
        if (module.startsWith('src/screens/') === isOfArea)
          await import(pathToFileURL(`${root}/${module}`).href);
      }
      for (const name of operationsOf(fernlight.app)) {
        if (operations.all.has(name)) continue;
        operations.all.add(name);
        if (modules === late) operations.late.add(name);
        if (isOfArea) operations.ofAreas.add(name);
      }
    }
  }
  return operations;
}

/**
 * Walks nested groups and joins their names with dots: { IRCTC_Search: { confirmFare() {} } }
 * gives "IRCTC_Search.confirmFare". Other values are left out, also null, whose typeof is
 * "object". A group must not contain itself, or the walk wouldn't end.
 */
function operationsOf(part: object, prefix = ''): string[] {
  return Object.entries(part).flatMap(([name, member]) => {
    if (typeof member === 'function') return [prefix + name];
    return typeof member === 'object' && member ? operationsOf(member, `${prefix}${name}.`) : [];
  });
}

/** If a page runs members of a group, such as "IRCTC_Search.confirmFare": those that its script exports. */
async function membersFor({ operations, source: { script } }: Page): Promise<string[]> {
  const isMember = (name: string) => name.includes('.');
  // The script is loaded only if the page runs a dotted name that findFunction doesn't find. The
  // result then holds all dotted names of its exports, not just those that the page runs.
  if (!script || ![...operations].some((name) => isMember(name) && !findFunction(name))) return [];
  return operationsOf(await import(pathToFileURL(script).href)).filter(isMember);
}

function wrongExports(
  { screen, operations, source }: Page,
  exports: string[],
  { all, late }: Operations,
  { isEarly }: SharedModules,
): string[] {
  // For a page that isEarly accepts, a late operation counts as missing even if findFunction finds
  // it here, where all shared modules are loaded. The list below drops it too, so that no hint
  // suggests it.
  const isMissing = (name: string) => late.has(name) && isEarly(sourcePath(source.script ?? source.page));
  const atHand = [...exports, ...all].filter((name) => !isMissing(name));
  return [
    ...exports
      .filter((name) => all.has(name))
      .map((name) => `${screen}: a shared operation is called "${name}" too. Rename the export`),
    ...[...operations]
      .filter((name) => !exports.includes(name))
      .filter((name) => !findFunction(name) || isMissing(name))
      .map(
        (name) =>
          `${screen}: its page runs "${name}", which nothing publishes. Export it from ${screen}.ts, or publish it in the last lines of its module${meantBy(name, atHand)}`,
      ),
  ];
}

/** Hooks that the app would never call, and a back key that would leave a page with several views from any of them. */
export function wrongHooks({ screen, source, markup, operations }: Page, exports: string[]): string[] {
  const hooks = [`load_${screen}`, `${screen}_Shown`];
  // Makes spellings comparable: "loadLogin" and "load_Login" both become "loadlogin". So the first
  // is noticed on the screen Login, although the pattern below wants an underscore.
  const bare = (name: string) => name.replaceAll('_', '').toLowerCase();
  const isHook = (name: string) =>
    /^(pre)?load_|_(shown?|load(ed)?)$/i.test(name) || hooks.map(bare).includes(bare(name));
  const uncalled = exports.filter((name) => !operations.has(name));
  // A near miss of "backPressed" is reported first, with its hint. Any other export passes if it
  // is one of the two hooks or doesn't look like a hook at all.
  const misspelt = uncalled.flatMap((name) => {
    const hint = name === 'backPressed' ? '' : meantBy(name, ['backPressed']);
    if (hint) return `${screen}: nothing calls its export "${name}"${hint}`;
    if (hooks.includes(name) || !isHook(name)) return [];
    return `${screen}: nothing calls its export "${name}". Rename it to ${hooks.join(' or ')}`;
  });
  // The line about the back key needs a script, views in the markup and no export "backPressed";
  // otherwise the misspelt hooks are the whole result.
  if (!source.script || exports.includes('backPressed') || !markup.includes('data-view=')) return misspelt;
  return [
    ...misspelt,
    `${screen}: the back key would leave the page from any view. Export the "backPressed" of its flow or the "back" of its views`,
  ];
}
