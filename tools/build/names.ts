import { findFunction } from '../../src/runtime/hooks.ts';
import { fernlight, isGroup } from '../../src/runtime/namespace.ts';
import { serviceOf } from '../../src/runtime/server/request.ts';
import { offeredModules } from '../../src/shell/availability.ts';
import { answeredInterfaces } from '../../standin/bank/findService.ts';
import { meantBy } from './nearest.ts';
import type { Page } from './pages.ts';
import type { Source } from './sources.ts';

/** Services, the bank's switches, data nodes and operations that are named somewhere but don't exist. */
export function unknownNames(pages: Page[], sources: Source[], operations: Set<string>): string[] {
  const kinds = [
    {
      room: 'src/bank/',
      use: /^ {2}name: '(\w+)'/gm,
      known: answeredInterfaces,
      isKnown: (name: string) => answeredInterfaces.has(serviceOf(name)),
      advice: "isn't answered by the demo bank. Add it to your area's file in standin/bank/services",
    },
    {
      use: /\bBlockoutCheck\b\W+(?:with\W+)?(\w+)'/g,
      known: offeredModules(),
      advice: "isn't a service that the bank can close. Add it with offerModules() in the area's entries.ts",
    },
    {
      use: /\bscrdata\.(\w+)/g,
      known: new Set(pages.flatMap(({ definition }) => definition.nodes.map(({ name }) => name))),
      advice: "isn't a data node of any page. Name it as the node of a list or chooser in the page",
    },
    {
      use: /(?<!["']fernlight\.)\bapp\.(\w+(?:\.\w+)?)\(|\b(?:callArea|findFunction)\(\s*'([\w.]+)'|\brun: '([\w.]+)'|\b(?:reports|fails|\w+Callback): 'fernlight\.app\.([\w.]+)'/g,
      known: operations,
      isKnown: (name: string, text: string) => {
        const [first] = name.split('.');
        const member = fernlight.app[first];
        // Code that checks whether an operation exists can do without it.
        const isOptional = text.includes(`typeof app.${first} === 'function'`);
        return operations.has(first) || !!findFunction(name) || (member && !isGroup(member)) || isOptional;
      },
      advice: "doesn't exist. Export it from a screen's script, or publish it in the area's entries.ts",
    },
  ];
  return sources.flatMap(({ path, text }) =>
    kinds.flatMap(({ room = '', use, known, isKnown = (name: string) => known.has(name), advice }) => {
      if (!path.startsWith(room)) return [];
      const names = [...text.matchAll(use)].map((found) => found.slice(1).find(Boolean)!);
      return [...new Set(names)]
        .filter((name) => !isKnown(name, text))
        .map((name) => `${path}: "${name}" ${advice}${meantBy(name, known)}`);
    }),
  );
}

/** Whether a source is in one of the rooms that all areas build on. */
export const isBelowAreas = (path: string): boolean => /^src\/(runtime|bridge|shell|kit)\//.test(path);

/** Calls by name into an area from below. A piece may call back its own page. */
export function calledFromBelow(sources: Source[], ofAreas: Set<string>, exported: Set<string>): string[] {
  const use = /\bapp\.(\w+(?:\.\w+)?)(?:\?\.)?\(|\b(?:callArea|findFunction)\(\s*'([\w.]+)'/g;
  return sources.flatMap(({ path, text }) => {
    if (!isBelowAreas(path)) return [];
    const names = [...text.matchAll(use)].map(([, called, named]) => called ?? named);
    return names
      .filter((name) => ofAreas.has(name) || (exported.has(name) && !path.startsWith('src/kit/')))
      .map(
        (name) =>
          `${path}: "${name}" belongs to an area, which this room can't call. Let the area pass it in, as with offerStart() or reactWith()`,
      );
  });
}
