import { pathToFileURL } from 'node:url';
import { findFunction } from '../../src/runtime/hooks.ts';
import { fernlight } from '../../src/runtime/namespace.ts';
import type { Page } from '../build/pages.ts';
import type { SharedModules } from '../build/shared.ts';
import { root, type Source, sourcePath } from '../build/sources.ts';
import { meantBy } from './nearest.ts';

/*
 * Pages, menus, links and the phone run operations by their names. If one is wrong, a tap does nothing, and the compiler
 * can't know.
 */

/** What code can run by its name under `fernlight.app`. */
interface Operations {
  shared: Set<string>;
  /** Those of the shared ones that come after the start page. */
  late: Set<string>;
  /** What each screen's script exports. */
  exports: Map<string, string[]>;
  known: Set<string>;
  isEarly: SharedModules['isEarly'];
}

/** Loads the shared modules, to see what they publish. */
export async function readOperations(
  { start, late, isEarly }: SharedModules,
  exports: Map<string, string[]>,
): Promise<Operations> {
  const load = async (modules: string[]) => {
    for (const module of modules) await import(pathToFileURL(`${root}/${module}`).href);
    return new Set(operationsOf(fernlight.app));
  };
  const early = await load(start);
  const shared = await load(late);
  return {
    shared,
    late: new Set([...shared].filter((name) => !early.has(name))),
    exports,
    known: new Set([...shared, ...[...exports.values()].flat()]),
    isEarly,
  };
}

function operationsOf(part: object, prefix = ''): string[] {
  return Object.entries(part).flatMap(([name, member]) => {
    if (typeof member === 'function') return [prefix + name];
    return typeof member === 'object' && member ? operationsOf(member, `${prefix}${name}.`) : [];
  });
}

/** What a page runs, although nothing publishes it or it may not be there yet. */
export function missingOperations(
  { screen, operations, source }: Page,
  { shared, late, exports, isEarly }: Operations,
): string[] {
  const own = exports.get(screen) ?? [];
  const isMissing = (name: string) => late.has(name) && isEarly(sourcePath(source.script));
  const atHand = [...own, ...shared].filter((name) => !isMissing(name));
  return (
    [...operations]
      // The compiler knows the members of an export.
      .filter((name) => !own.includes(name.split('.')[0]) && (!findFunction(name) || isMissing(name)))
      .map(
        (name) =>
          `${screen}: its page runs "${name}", which nothing publishes. Export it from ${screen}.ts, or publish it in the last lines of its module${meantBy(name, atHand)}`,
      )
  );
}

/** Exports that hide a shared operation, or that the app would never call, and a missing back key. */
export function wrongExports(page: Page, { shared, exports }: Operations): string[] {
  const { screen, operations, markup } = page;
  const own = exports.get(screen) ?? [];
  const hooks = [`load_${screen}`, `${screen}_Shown`];
  const bare = (name: string) => name.replaceAll('_', '').toLowerCase();
  const isHook = (name: string) => /^load_|_shown$/i.test(name) || hooks.map(bare).includes(bare(name));
  const faults = own.flatMap((name) => {
    if (shared.has(name)) return `${screen}: a shared operation is called "${name}" too. Rename the export`;
    if (!isHook(name) || hooks.includes(name) || operations.has(name)) return [];
    return `${screen}: nothing calls its export "${name}". Rename it to ${hooks.join(' or ')}`;
  });
  const views = new Set(markup.match(/\bdata-view="[^"]+"/g));
  if (views.size > 1 && !own.includes('backPressed'))
    faults.push(
      `${screen}: the back key would leave the page from any view. Export the "backPressed" of its flow or the "back" of its views`,
    );
  return faults;
}

/** Where code, not a comment, names an operation: to call it, for the phone, or for what looks for it first and can wait. */
const calls =
  /(?<!["']|^\s*(?:\/\/|\/?\*).*)\bfernlight\.app\.(\w+(?:\.\w+)?)(?:\?\.)?\(|\b(?:reports|fails|\w+Callback): 'fernlight\.app\.([\w.]+)'|\b(?:callArea|findFunction)\(\s*'([\w.]+)'|\brun: '([\w.]+)'/gm;

/** Operations that a script or a menu names, but that don't exist or may not be there yet. */
export function wrongCalls({ path, text }: Source, { late, known, isEarly }: Operations): string[] {
  const faults = [...text.matchAll(calls)].flatMap(([call, ...names]) => {
    const name = names.find(Boolean)!;
    // Only the rows of a menu run what they name.
    if (call.startsWith('run') && !text.includes('/kit/menu/')) return [];
    if (isEarly(path) && late.has(name) && !/^(callArea|findFunction|run)/.test(call))
      return `${path}: "${name}" may not be loaded yet. Call it with callArea()`;
    if (known.has(name.split('.')[0]) || findFunction(name) || call.endsWith('?.(')) return [];
    return `${path}: "${name}" doesn't exist. Export it from a screen's script, or publish it in the area's entries.ts${meantBy(name, known)}`;
  });
  return [...new Set(faults)];
}
