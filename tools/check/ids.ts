import {
  isCallExpression,
  isObjectLiteralExpression,
  isStringLiteral,
  type Node,
  type ObjectLiteralExpression,
  type StringLiteral,
} from 'typescript/ast';
import type { Page } from '../build/pages.ts';
import { type Source, sourcePath } from '../build/sources.ts';
import { meantBy } from './nearest.ts';
import type { Project } from './project.ts';

/** Finds elements and views that a script names and that its page doesn't have. To the compiler, any text is a name. */
export function unknownIds(pages: Page[], start: string, scripts: Source[], project: Project): string[] {
  const pageOf = new Map(pages.map((page) => [sourcePath(page.source.script), page]));
  // The start page stays around every page, and scripts make elements of their own, such as the box of a message.
  const made = scripts.flatMap(({ text }) =>
    [...text.matchAll(/\bid(?: =|:|',) '([^']+)'|<[^>]* id="([\w-]+)"/g)].map(
      ([, id, inMarkup]) => id ?? inMarkup,
    ),
  );
  const everywhere = [...writtenIn(start), ...made];
  // Scripts that pages share may use any page's elements.
  const all = new Set([...pages.flatMap(idsOf), ...everywhere]);
  // The rooms below work with any element.
  const ofScreens = scripts.filter(({ path }) => /^src\/(screens|shell|kit)\//.test(path));
  const wanted = wantedIds(ofScreens, project);
  return ofScreens.flatMap(({ path }, place) => {
    const page = pageOf.get(path);
    const known = page ? new Set([...idsOf(page), ...everywhere]) : all;
    return [...wanted[place]]
      .filter((id) => !known.has(id))
      .map(
        (id) =>
          `${path}: it looks for "${id}", which ${page ? "its page doesn't have" : 'no page has'}. Correct the name, or add it to the page${meantBy(id, known)}`,
      );
  });
}

/** Such as "#amount" or "[name=cause]". */
const idInSelector = /(?:#|\[name="?)([\w-]+)/g;

/** The texts of each script that the compiler expects to be the ID of an element or the name of a view. */
function wantedIds(scripts: Source[], { api, program, checker }: Project): Set<string>[] {
  // As a generator, it asks the compiler about all places at once.
  function* idsAt(node: Name) {
    if (
      isCallExpression(node.parent) &&
      /^document\.querySelector(All)?$/.test(node.parent.expression.getText())
    )
      return [...node.getText().matchAll(idInSelector)].map(([, id]) => id);
    const expected = yield* checker.getContextualType.gen(node);
    const type = expected ? yield* checker.typeToString.gen(expected) : '';
    if (isObjectLiteralExpression(node)) {
      const keys = node.properties.flatMap((one) =>
        'name' in one && one.name ? unquoted(one.name.getText()) : [],
      );
      if (/^Record<".*ViewOptions</.test(type)) return keys.map(asView);
      return /^(Partial<)?Record<ElementId,/.test(type) ? keys : [];
    }
    if (/^(ViewName|Step<)/.test(type)) return [asView(node.text)];
    return type.startsWith('ElementId') && node.text ? [node.text] : [];
  }
  const places = scripts.map(({ path }) => placesIn(program.getSourceFile(path)!));
  const ids = api.batch(...places.flat().map(idsAt));
  return places.map((found) => new Set(ids.splice(0, found.length).flat()));
}

type Name = StringLiteral | ObjectLiteralExpression;

function placesIn(node: Node): Name[] {
  const places: Name[] = isStringLiteral(node) || isObjectLiteralExpression(node) ? [node] : [];
  node.forEachChild((child) => {
    places.push(...placesIn(child));
  });
  return places;
}

const unquoted = (text: string): string => text.replace(/^['"`]|['"`]$/g, '');

/** Views have names of their own. */
const asView = (name: string): string => `view ${name}`;

const writtenIn = (markup: string): string[] =>
  [...markup.matchAll(/\b(?:id|name)="([^"]+)"/g)].map(([, id]) => id);

export const idsOf = ({ markup, definition }: Page): string[] => [
  ...writtenIn(markup),
  ...[...markup.matchAll(/\bdata-view="([^"]+)"/g)].flatMap(([, views]) => views.split(' ').map(asView)),
  ...definition.containers.map(({ id }) => id),
];
