import { findFunction } from '../../src/runtime/hooks.ts';
import { offeredModules } from '../../src/shell/availability/modules.ts';
import { answeredInterfaces } from '../../standin/bank/findService.ts';
import { meantBy } from './nearest.ts';
import type { Page } from './pages.ts';
import type { Source } from './sources.ts';

/** Services, the bank's switches and data nodes that are named somewhere but don't exist. */
export function unknownNames(pages: Page[], sources: Source[]): string[] {
  const kinds = [
    {
      room: 'src/bank/',
      use: /^ {2}name: '(\w+?)(?:_Req)?'/gm,
      known: answeredInterfaces,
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
  ];
  return sources.flatMap(({ path, text }) =>
    kinds.flatMap(({ room = '', use, known, advice }) => {
      const names = path.startsWith(room) ? [...text.matchAll(use)].map(([, name]) => name) : [];
      return [...new Set(names)]
        .filter((name) => !known.has(name))
        .map((name) => `${path}: "${name}" ${advice}${meantBy(name, known)}`);
    }),
  );
}

/** Where a script or the row of a menu opens a screen with nothing else, or leads to it if the answer to an order is lost. */
const opened = /(?:\bopenScreen\(|\bicon: [^}]*\bscreen: |\bseenIn\b[^[;]*\[\s*'[^']*',\s*)'(\w+)'/g;

/** Screens that are opened without what they need. */
export function openedWithNothing(sources: Source[]): string[] {
  const namesIn = (text: string, use: RegExp) => [...text.matchAll(use)].map(([, name]) => name);
  const needy = sources.flatMap(({ text }) => namesIn(text, /\bscreenOnlyWith(?:<[^;]*>)?\(\s*'(\w+)'/g));
  return sources.flatMap(({ path, text }) =>
    namesIn(text, opened)
      .filter((screen) => needy.includes(screen))
      .map(
        (screen) =>
          `${path}: "${screen}" can't open without data. Find its screenOnlyWith(), and use open() or, in a menu, with()`,
      ),
  );
}

/** A copied row still has the alias of the other order: the SMS with the OTP would name that one to the customer. */
export function copiedAliases(sources: Source[]): string[] {
  const rows = sources.flatMap(({ path, text }) =>
    path.startsWith('src/bank/')
      ? [...text.matchAll(/^ {2}alias: '(\w+)'/gm)].map(([, alias]) => ({ path, alias }))
      : [],
  );
  return rows
    .filter(({ alias }, place) => rows.findIndex((row) => row.alias === alias) < place)
    .map(
      ({ path, alias }) =>
        `${path}: another order has the alias "${alias}" too, and the OTP's SMS would name that one. Ask the bank for this order's own`,
    );
}

/** The shared operations, by their names under `fernlight.app`. */
export interface Operations {
  all: Set<string>;
  /** Those that come after the start page, and those that areas have written themselves. */
  late: Set<string>;
  ofAreas: Set<string>;
}

/** Where code names an operation: to call it, for the phone, or for what looks for it first and can wait. */
const calls =
  /(?<!["']fernlight\.)\bapp\.(\w+(?:\.\w+)?)(?:\?\.)?\(|\b(?:reports|fails|\w+Callback): 'fernlight\.app\.([\w.]+)'|\b(?:callArea|findFunction)\(\s*'([\w.]+)'|\brun: '([\w.]+)'/g;

/** Operations that don't exist, may not be there yet, or belong to an area that the code mustn't know. */
export function wrongCalls(
  sources: Source[],
  { all, late, ofAreas }: Operations,
  exported: Set<string>,
  isEarly: (path: string) => boolean,
): string[] {
  const known = new Set([...exported, ...all]);
  const faultOf = (path: string, call: string, name: string): string | undefined => {
    const isBelow = /^src\/(runtime|bridge|shell|kit)\//.test(path);
    // A piece may call back its own page.
    if (isBelow && (ofAreas.has(name) || (exported.has(name) && !path.startsWith('src/kit/'))))
      return "belongs to an area, which this room can't call. Let the area pass it in, as with offerStart() or reactWith()";
    if (isEarly(path) && late.has(name) && !/^(callArea|findFunction|run)/.test(call))
      return 'may not be loaded yet. Call it with callArea()';
    if (/^src\/screens\/\w+\/menu\.ts$/.test(path) && exported.has(name))
      return "doesn't exist until its page has been opened. Publish it in the area's entries.ts";
    if (known.has(name.split('.')[0]) || findFunction(name) || call.endsWith('?.(')) return undefined;
    return `doesn't exist. Export it from a screen's script, or publish it in the area's entries.ts${meantBy(name, known)}`;
  };
  return sources.flatMap(({ path, text }) => {
    const faults = [...text.matchAll(calls)].flatMap(([call, ...names]) => {
      const name = names.find(Boolean)!;
      const fault = faultOf(path, call, name);
      return fault ? `${path}: "${name}" ${fault}` : [];
    });
    return [...new Set(faults)];
  });
}
