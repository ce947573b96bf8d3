/*
 * Walks the syntax tree of each script and reports members of returned object literals that the
 * expected type doesn't name. `known` turns that type into a list of allowed names, or into
 * undefined where nothing can be said, and `collect` compares the literal with the list. Children
 * are visited first, so an inner literal's faults come before those of the outer one.
 */
import {
  isArrowFunction,
  isIdentifier,
  isObjectLiteralExpression,
  isReturnStatement,
  type Node,
} from 'typescript/ast';
import { isUnionType, type Type } from 'typescript/sync';
import { meantBy } from './nearest.ts';
import type { Project } from './project.ts';
import type { Source } from './sources.ts';

/**
 * Members of a returned record that its type doesn't have. The compiler lets them pass, so a request could go out with
 * "adress" instead of an optional "address".
 */
export function strayMembers(scripts: Source[], { program, checker }: Project): string[] {
  const membersOf = (type: Type) => checker.getPropertiesOfType(type).map(({ name }) => name);
  /** Undefined if it may have any. */
  const known = (type: Type): string[] | undefined => {
    // A union allows the members of all its parts, so a literal that mixes two of them passes. A
    // single part without members opens the whole type.
    const parts = (isUnionType(type) ? type.getTypes() : [type]).map(membersOf);
    const isOpen = parts.some((names) => names.length === 0) || checker.getIndexInfosOfType(type).length > 0;
    return isOpen ? undefined : parts.flat();
  };
  return scripts.flatMap(({ path }) => {
    const faults: string[] = [];
    const collect = (node: Node): void => {
      node.forEachChild(collect);
      if (!isObjectLiteralExpression(node)) return;
      // The body of `() => ({ ... })` has parentheses around it, so the arrow function is the
      // literal's grandparent.
      if (!isReturnStatement(node.parent) && !isArrowFunction(node.parent.parent)) return;
      const expected = checker.getContextualType(node);
      const names = expected && known(checker.getNonNullableType(expected));
      if (!names) return;
      for (const member of node.properties) {
        // Spreads have no name, and quoted or computed names aren't identifiers. All of these pass
        // unchecked.
        const name =
          'name' in member && member.name && isIdentifier(member.name) ? member.name.text : undefined;
        if (name && !names.includes(name))
          faults.push(
            `${path}: nothing takes the member "${name}". Correct the name, or add it to the type of its record${meantBy(name, names)}`,
          );
      }
    };
    collect(program.getSourceFile(path)!);
    return faults;
  });
}
