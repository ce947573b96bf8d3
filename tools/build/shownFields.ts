import { isCallExpression, type Node } from 'typescript/ast';
import { IndexKind } from 'typescript/sync';
import { meantBy } from './nearest.ts';
import type { Page } from './pages.ts';
import type { Project } from './project.ts';
import { type Source, sourcePath } from './sources.ts';

/** Fields that a list shows, but that the records which a script gives it don't have. */
export function missingFields(pages: Page[], scripts: Source[], { program, checker }: Project): string[] {
  const pageOf = new Map(pages.map((page) => [page.source.script && sourcePath(page.source.script), page]));
  return scripts.flatMap(({ path, text }) => {
    if (!text.includes('fillList(')) return [];
    const page = pageOf.get(path);
    const lists = (page ? [page] : pages).flatMap(({ definition }) => definition.containers);
    const faults = new Set<string>();
    const collect = (node: Node): void => {
      node.forEachChild(collect);
      if (!isCallExpression(node) || node.expression.getText() !== 'fillList') return;
      const [target, records] = node.arguments;
      const record = checker.getIndexTypeOfType(checker.getTypeAtLocation(records), IndexKind.Number);
      // Such a record may have any field.
      if (!record || checker.getIndexInfosOfType(record).length > 0) return;
      const known = checker.getPropertiesOfType(record).map(({ name }) => name);
      if (known.length === 0) return;
      const named = checker.typeToString(checker.getTypeAtLocation(target)).matchAll(/"([^"]+)"/g);
      for (const [, id] of named) {
        const missing = lists
          // What the customer enters in a list isn't in its records yet.
          .filter((list) => list.id === id && list.readonly !== 'N')
          .map(({ nodes, elms }) =>
            elms.filter(({ node: owner, name }) => name && nodes.includes(owner) && !known.includes(name)),
          );
        // Several pages may have a list with this ID, and a script that they share fills one of them.
        if (missing.some((elms) => elms.length === 0)) continue;
        for (const { name } of missing.flat())
          faults.add(
            `${path}: the list "${id}" shows "${name}", which its records don't have. Correct the name, or add it to the records${meantBy(name, known)}`,
          );
      }
    };
    collect(program.getSourceFile(path)!);
    return [...faults];
  });
}
