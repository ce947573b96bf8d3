import { isCallExpression, type Node } from 'typescript/ast';
import { SignatureKind, type Type } from 'typescript/sync';
import type { Menu } from '../../src/kit/menu/menu.ts';
import { idsOf } from './ids.ts';
import { meantBy } from './nearest.ts';
import type { Page } from './pages.ts';
import type { Project } from './project.ts';
import { type Source, sourcePath } from './sources.ts';

/**
 * Values that a page or its menu hands to an operation that doesn't take them, such as the ID of a screen or an element that
 * doesn't exist.
 */
export function wrongValues(
  pages: Page[],
  menus: [screen: ScreenId, menu: Menu][],
  scripts: Source[],
  project: Project,
): string[] {
  const { checker } = project;
  const shared = sharedOperations(scripts, project);
  const member = (type: Type | undefined, name: string) => {
    const found = type?.getProperties().find((one) => one.name === name);
    return found && checker.getTypeOfSymbol(found);
  };
  return pages.flatMap((page) => {
    const { script } = page.source;
    const screen = script && checker.getSymbolOfSourceFile(sourcePath(script));
    const exported = screen ? checker.getExportsOfModule(screen) : [];
    const ids = idsOf(page);
    const rows = menus.flatMap(([id, { items }]) => (id === page.screen ? Object.values(items).flat() : []));
    const calls = rows.map(({ run = '', with: values = [] }) => ({ operation: run, values }));
    const others = [...page.operations].map((operation) => ({ operation, values: [] }));
    return [...page.handedOn, ...calls, ...others].flatMap(({ operation, values }) => {
      const [first, ...rest] = operation.split('.');
      const own = exported.find(({ name }) => name === first);
      const owner = own ? checker.getTypeOfSymbol(own) : shared.get(first);
      const type = shared.get(operation) ?? rest.reduce(member, owner);
      const [signature] = type ? checker.getSignaturesOfType(type, SignatureKind.Call) : [];
      if (!signature) return [];
      const next = checker.typeToString(checker.getParameterType(signature, values.length));
      if (/Event$/.test(next))
        return `${page.screen}: "${operation}" gets its control before the event. Write (control: HTMLElement, event: ${next})`;
      return values.flatMap((value: unknown, place: number) => {
        if (typeof value !== 'string') return [];
        const wanted = checker.getParameterType(signature, place);
        const name = checker.typeToString(wanted);
        const isId = name.startsWith('ElementId');
        const isRight = isId
          ? ids.includes(value)
          : checker.isTypeAssignableTo(checker.getStringLiteralType(value), wanted);
        if (isRight) return [];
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
