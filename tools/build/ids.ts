import { readListAt } from './lists.ts';
import { membersOf, unrollLoops } from './loops.ts';
import { meantBy } from './nearest.ts';
import type { Page } from './pages.ts';
import { type Source, sourcePath } from './sources.ts';

/** Functions that look for an element by its id or name, with the position of that parameter. */
type Finders = Map<string, number>;

/** The finders that a source can call: the shared ones that it imports, and its own. */
function findersIn(text: string, shared: Finders): Finders {
  const imported = text.slice(0, text.lastIndexOf(" from '"));
  const finders = new Map([...shared].filter(([name]) => new RegExp(`\\b${name}\\b`).test(imported)));
  finders.set('getElementById', 0);
  const functions = readFunctions(text);
  // A function that hands its parameter to a finder is one too.
  for (let known = 0; known < finders.size; ) {
    known = finders.size;
    for (const { name, parameters, body } of functions) {
      const wanted = argumentsOf(body, finders);
      const position = parameters.findIndex((one) => {
        const parameter = /^(\w+): string$/.exec(one)?.[1];
        return (
          parameter &&
          (wanted.includes(parameter) ||
            new RegExp(`\\[name="\\$\\{${parameter}\\}"|containersmap\\[${parameter}\\]`).test(body))
        );
      });
      if (position >= 0) finders.set(name, position);
    }
  }
  return finders;
}

function readFunctions(text: string) {
  const heads = /\n(?:export )?(?:(?:async )?function |const )(\w+)(?: = (?:async )?)?(?:<[^(]*>)?\(/g;
  return [...text.matchAll(heads)].map(({ 0: head, 1: name, index }) => {
    const parameters = readListAt(text, index + head.length - 1);
    const [body] = text.slice(index + head.length).split(/\n\}|\n\n/, 1);
    return { name, parameters, body };
  });
}

/** What a source hands to finders as the element to look for. */
function argumentsOf(text: string, finders: Finders): string[] {
  const calls = new RegExp(
    `(?:document\\.|(?<![.\\w]))(${[...finders.keys()].join('|')})(?:<[^(]*>)?\\(`,
    'g',
  );
  return [...text.matchAll(calls)].flatMap(({ 0: head, 1: name, index }) => {
    const list = readListAt(text, index + head.length - 1);
    return list[finders.get(name)!] ?? [];
  });
}

/** The finders that sources export. */
function sharedFinders(sources: Source[]): Finders {
  const shared: Finders = new Map();
  for (let known = -1; known < shared.size; ) {
    known = shared.size;
    for (const { text } of sources) {
      for (const [name, position] of findersIn(text, shared)) {
        if (new RegExp(`^export [a-z ]+ ${name}\\b`, 'm').test(text)) shared.set(name, position);
      }
    }
  }
  return shared;
}

/** Elements that a script looks for and that its page doesn't have. */
export function unknownIds(pages: Page[], sources: Source[]): string[] {
  const shared = sharedFinders(sources);
  const pageOf = new Map(pages.map((page) => [page.source.script && sourcePath(page.source.script), page]));
  const all = pages.flatMap(idsOf);
  // The rooms below make elements themselves.
  const ofAreas = sources.filter(({ path }) => path.startsWith('src/screens/'));
  return ofAreas.flatMap(({ path, text }) => {
    const page = pageOf.get(path);
    // Scripts that pages share may use any page's elements.
    const known = new Set(page ? idsOf(page) : all);
    return [...new Set(wantedIds(text, shared))]
      .filter((id) => !known.has(id) && !(id.includes('$') && [...known].some((one) => fits(one, id))))
      .map(
        (id) =>
          `${path}: it looks for the element "${id}", which ${page ? "its page doesn't have" : 'no page has'}. Correct the ID, or add the element${meantBy(id, known)}`,
      );
  });
}

/** Whether an ID can be one that a script computes, such as "amount${of}". */
const fits = (id: string, computed: string): boolean =>
  new RegExp(`^${computed.replace(/\$\{[^}]*\}/g, '.*')}$`).test(id);

const idsOf = ({ markup, definition }: Page): string[] => [
  ...[...markup.matchAll(/\b(?:id|name)="([^"]+)"/g)].map(([, id]) => id),
  ...definition.containers.map(({ id }) => id),
];

function wantedIds(text: string, shared: Finders): string[] {
  const called = argumentsOf(`${text}\n${unrollLoops(text)}`, findersIn(text, shared));
  const constants = new Map(
    [...text.matchAll(/\bconst (\w+) = ('[\w-]+');/g)].map(([, name, id]) => [name, id]),
  );
  return [...called, ...idsOfForms(text)].flatMap((argument) => {
    const id = constants.get(argument) ?? argument;
    return /^(['`])((?:[\w-]|\$\{[^}]*\})+)\1$/.exec(id)?.[2] ?? [];
  });
}

/**
 * The IDs of fields with rules, `amount: ['amountField', [isAmount, '...']]`, wherever they stand, and of all others in a
 * form that is read: `readFields({ remarks: ['remarksField'], pin: secretField('pinField', ...) })`.
 */
function idsOfForms(text: string): string[] {
  const ruled = [...text.matchAll(/(?:: |=>? )\[\s*(['`][^'`\s]+['`]),\s*(?:\[|ifAny\()/g)];
  const forms = [...text.matchAll(/\breadFields(?=\()/g)].flatMap(({ 0: name, index }) => {
    const [fields] = readListAt(text, index + name.length);
    return membersOf(`Object.values(${fields})`, text);
  });
  return [
    ...ruled.map(([, id]) => id),
    ...forms.flatMap((field) => /^\w*[[(]\s*(['`][^'`\s]+['`]|\w+)/.exec(field)?.[1] ?? []),
  ];
}
