/*
 * Compares the texts that a page hands to an operation with the types of that operation's
 * parameters. `wrongValues` looks the operation up among those that `sharedOperations` collected,
 * then among the exports of the page's own script, and tests each text against the parameter at
 * the same place. Values that aren't texts are passed over.
 */
import { isCallExpression, type Node } from 'typescript/ast';
import { SignatureKind, type Type } from 'typescript/sync';
import type { Page } from '../build/pages.ts';
import { type Source, sourcePath } from '../build/sources.ts';
import { idsOf } from './ids.ts';
import { meantBy } from './nearest.ts';
import type { Project } from './project.ts';

/**
 * Finds values that a page hands to an operation that doesn't take them, such as the ID of a screen that doesn't exist. The
 * page only has the operation's name.
 */
export function wrongValues(pages: Page[], scripts: Source[], project: Project): string[] {
  const { checker } = project;
  const shared = sharedOperations(scripts, project);
  // It hands undefined on, so in the `reduce` below a name that isn't found at one step ends as
  // undefined instead of failing at the next.
  const member = (type: Type | undefined, name: string) => {
    const found = type?.getProperty(name);
    return found && checker.getTypeOfSymbol(found);
  };
  return pages.flatMap((page) => {
    const script = checker.getSymbolOfSourceFile(sourcePath(page.source.script));
    const own = script ? checker.getTypeOfSymbol(script) : undefined;
    const ids = idsOf(page);
    return page.handedOn.flatMap(({ operation, values }) => {
      // For `a.b`, this takes the type of the export `a`, then that of its member `b`. A shared
      // operation with the same full name goes first.
      const type = shared.get(operation) ?? operation.split('.').reduce(member, own);
      const [signature] = type ? checker.getSignaturesOfType(type, SignatureKind.Call) : [];
      if (!signature) return [];
      return values.flatMap((value, place) => {
        if (typeof value !== 'string') return [];
        const wanted = checker.getNonNullableType(checker.getParameterType(signature, place));
        const name = checker.typeToString(wanted);
        const isId = name.startsWith('ElementId');
        // Assignability would prove nothing for element IDs, as the compiler takes any text for
        // one. They are looked up on the page instead.
        const fits = isId
          ? ids.includes(value)
          : checker.isTypeAssignableTo(checker.getStringLiteralType(value), wanted);
        if (fits) return [];
        const hint = meantBy(value, isId ? ids : pages.map(({ screen }) => screen));
        return `${page.screen}: it hands "${value}" to "${operation}", which expects ${name}${hint}`;
      });
    });
  });
}

/** The types of what the shared modules publish for pages, by its names. */
function sharedOperations(scripts: Source[], { program, checker }: Project): Map<string, Type> {
  const operations = new Map<string, Type>();
  const collect = (node: Node): void => {
    // The pattern is tied to the start of the call's text, so an outer call that merely contains
    // such a call doesn't match. `publish(fernlight.app.cards, ...)` captures `cards`, and
    // `publish(fernlight.app, ...)` an empty text.
    const published = isCallExpression(node) && /^publish\(fernlight\.app\b\.?(\w*),/.exec(node.getText());
    if (published) {
      const prefix = published[1] && `${published[1]}.`;
      for (const member of checker.getTypeAtLocation(node.arguments[1]).getProperties())
        operations.set(prefix + member.name, checker.getTypeOfSymbol(member));
    }
    node.forEachChild(collect);
  };
  for (const { path, text } of scripts)
    if (text.includes('publish(fernlight.app')) collect(program.getSourceFile(path)!);
  return operations;
}
