/*
 * Checks the values that a page's controls and menu rows pass to operations against the type of
 * the parameter at the same place. The types of shared operations are collected from the sources
 * once; then, for each page, its calls are listed with their values, each operation's signature is
 * looked up, and each mismatch becomes a line. Two markers stand for what follows the listed
 * values: a symbol for the control, and undefined after the values of a menu row.
 */
import { isCallExpression, type Node } from 'typescript/ast';
import { SignatureKind, type Type } from 'typescript/sync';
import type { Menu } from '../../src/kit/menu/menu.ts';
import { idsOf } from './ids.ts';
import { meantBy } from './nearest.ts';
import type { Page } from './pages.ts';
import type { Project } from './project.ts';
import { type Source, sourcePath } from './sources.ts';

/** What an operation gets after the values of a control: the control itself. */
const control = Symbol('control');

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
    // Tries the full name among the shared operations first. Otherwise it starts from the page's
    // own export, or a shared member, called like the first part, and follows the other parts
    // through the properties. If a part is missing, the result is undefined and the call goes
    // unchecked; so does a menu row without "run", whose name is empty.
    const signatureOf = (operation: string) => {
      const [first, ...rest] = operation.split('.');
      const own = exported.find(({ name }) => name === first);
      const owner = own ? checker.getTypeOfSymbol(own) : shared.get(first);
      const type = shared.get(operation) ?? rest.reduce(member, owner);
      return type && checker.getSignaturesOfType(type, SignatureKind.Call)[0];
    };
    const ids = idsOf(page);
    const faultOf = (operation: string, value: unknown, wanted: Type): string | undefined => {
      const name = checker.typeToString(wanted);
      if (value === control) {
        // The type any is assignable to string as well, so it has to be ruled out by its name.
        const isText = name !== 'any' && checker.isTypeAssignableTo(wanted, checker.getStringType());
        return isText
          ? `"${operation}" expects ${name}, but gets its control there. Add the value to with={[...]}, or run an operation that needs none`
          : undefined;
      }
      if (value === undefined)
        return `its menu runs "${operation}", which expects ${name}. Add the value to the row: with: [...]`;
      if (typeof value !== 'string') return undefined;
      // An ElementId is looked up among the IDs of this page. Any other text must fit as a literal
      // type: "Logn" fails where 'Login' | 'SignUp' is wanted, while a plain string takes every
      // text.
      const isId = name.startsWith('ElementId');
      const isRight = isId
        ? ids.includes(value)
        : checker.isTypeAssignableTo(checker.getStringLiteralType(value), wanted);
      if (isRight) return undefined;
      const hint = meantBy(value, isId ? ids : pages.map(({ screen }) => screen));
      return `it hands "${value}" to "${operation}", which expects ${name}${hint}`;
    };
    const handing = page.handedOn.map(({ operation }) => operation);
    const others = [...page.operations].filter((operation) => !handing.includes(operation));
    // A menu holds one list of rows or several lists by name; both become one flat list here.
    const rows = menus.flatMap(([id, { items }]) => (id === page.screen ? Object.values(items).flat() : []));
    const calls: Page['handedOn'] = [
      ...page.handedOn.map(({ operation, values }) => ({ operation, values: [...values, control] })),
      ...others.map((operation) => ({ operation, values: [control] })),
      // After the values of a row, its operation gets nothing.
      ...rows.map(({ run = '', with: values = [] }) => ({ operation: run, values: [...values, undefined] })),
    ];
    return calls.flatMap(({ operation, values }) => {
      const signature = signatureOf(operation);
      if (!signature) return [];
      return values.flatMap((value, place) => {
        const taken = checker.getParameterType(signature, place);
        const isLeftOut =
          value === undefined && checker.isTypeAssignableTo(checker.getUndefinedType(), taken);
        // Without getNonNullableType, a parameter of type string | undefined wouldn't be
        // assignable to string, and a control that lands there would go unnoticed.
        const fault = isLeftOut ? undefined : faultOf(operation, value, checker.getNonNullableType(taken));
        return fault ? `${page.screen}: ${fault}` : [];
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
      // publish(fernlight.app.Menu, { open }) is kept as "Menu.open"; without a group, the prefix
      // is empty and the name stays "open".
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
