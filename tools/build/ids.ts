import { type Expression, isStringLiteral, isTemplateExpression, type Node } from 'typescript/ast';
import { API } from 'typescript/sync';
import { meantBy } from './nearest.ts';
import type { Page } from './pages.ts';
import { root, type Source, sourcePath } from './sources.ts';

/** Elements that a script looks for and that its page doesn't have. */
export function unknownIds(pages: Page[], scripts: Source[]): string[] {
  const pageOf = new Map(pages.map((page) => [page.source.script && sourcePath(page.source.script), page]));
  const all = pages.flatMap(idsOf);
  // The rooms below make elements themselves.
  const ofAreas = scripts.filter(({ path }) => path.startsWith('src/screens/'));
  const wanted = wantedIds(ofAreas);
  return ofAreas.flatMap(({ path }, place) => {
    const page = pageOf.get(path);
    // Scripts that pages share may use any page's elements.
    const known = new Set(page ? idsOf(page) : all);
    return [...wanted[place]]
      .filter((id) => !known.has(id) && !(id.includes('$') && [...known].some((one) => fits(one, id))))
      .map(
        (id) =>
          `${path}: it looks for the element "${id}", which ${page ? "its page doesn't have" : 'no page has'}. Correct the ID, or add the element${meantBy(id, known)}`,
      );
  });
}

/** The IDs in each script: its strings where the compiler expects an `ElementId`. */
function wantedIds(scripts: Source[]): Set<string>[] {
  const api = new API({ cwd: root });
  const files = Object.fromEntries(scripts.map(({ path, text }) => [path, text]));
  const [{ program, checker }] = api
    .createSnapshot({ openProjects: ['tsconfig.json'], fileSystem: { kind: 'layer', files } })
    .getProjects();
  // As a generator, it asks the compiler about all strings at once.
  function* isId(string: Expression) {
    const expected = yield* checker.getContextualType.gen(string);
    return expected !== undefined && (yield* checker.typeToString.gen(expected)).startsWith('ElementId');
  }
  const strings = scripts.map(({ path }) => stringsIn(program.getSourceFile(path)!));
  const areIds = api.batch(...strings.flat().map(isId));
  api.close();
  return strings.map(
    (found) => new Set(found.filter(() => areIds.shift()).map((id) => id.getText().slice(1, -1))),
  );
}

function stringsIn(node: Node): Expression[] {
  const strings: Expression[] = isStringLiteral(node) || isTemplateExpression(node) ? [node] : [];
  node.forEachChild((child) => {
    strings.push(...stringsIn(child));
  });
  return strings;
}

/** Whether an ID can be one that a script computes, such as "amount${of}". */
const fits = (id: string, computed: string): boolean =>
  new RegExp(`^${computed.replace(/\$\{[^}]*\}/g, '.*')}$`).test(id);

const idsOf = ({ markup, definition }: Page): string[] => [
  ...[...markup.matchAll(/\b(?:id|name)="([^"]+)"/g)].map(([, id]) => id),
  ...definition.containers.map(({ id }) => id),
];
