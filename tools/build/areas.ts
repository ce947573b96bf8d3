import { build } from 'esbuild';
import { scriptSettings, sharedModules } from './scripts';
import { isShared, root, type ScreenSource, sourcePath } from './sources';

/**
 * What start, sign-up and login need comes with the start page, and so do the entries of every area. The shell
 * calls the named pieces of the kit without importing them.
 */
const comesWithStart =
  /^src\/(?!screens\/|kit\/)|^src\/kit\/(carousel|page|rating|sideMenu)\/|^src\/screens\/((login|onboarding)\/shared\/|[^/]+\/entries\.ts$)/;

/** What a customer may see first. Nothing but their own scripts comes between the start and them. */
const firstScreens = ['src/screens/onboarding/SignUp.ts', 'src/screens/login/Login.ts'];

/** The other pieces come while the customer types his PIN, at the latest with the first screen of another area. */
const needsKit = /^src\/screens\/(?!login\/|onboarding\/)/;

export interface Areas {
  /** Shared modules of the start script. */
  start: string[];
  /** The other shared modules, by their area, in the order in which areas load: each with the first screen that needs it. */
  late: Map<string, string[]>;
  /** The areas that a module needs, in the order in which they load; its own is always one of them. */
  neededBy(module: string): string[];
}

export function areaOf(path: string): string {
  return path.startsWith('src/kit/') ? 'kit' : (/^src\/screens\/([^/]+)\//.exec(path)?.[1] ?? '');
}

/** Divides the shared modules between the start and the areas, by who imports them. */
export async function divideAreas(screens: ScreenSource[]): Promise<Areas> {
  const shared = sharedModules().map(sourcePath);
  const scripts = screens.flatMap(({ script }) => (script ? [sourcePath(script)] : []));
  const imports = await readImports([...shared, ...scripts]);

  const start = new Set<string>();
  const late = new Map<string, string[]>();
  const first = [...shared.filter((path) => comesWithStart.test(path)), ...firstScreens];
  for (const module of first) reach(module, imports, start);
  for (const module of shared) {
    if (!start.has(module)) late.set(areaOf(module), [...(late.get(areaOf(module)) ?? []), module]);
  }

  const needs = (modules: string[]) => {
    const reached = new Set<string>();
    for (const module of modules) reach(module, imports, reached, start);
    return new Set([...reached].filter((module) => isShared(module)).map(areaOf));
  };
  const order: string[] = [];
  const place = (area: string, users: string[]) => {
    if (users.includes(area)) {
      throw new Error(
        `Areas need each other: ${[...users, area].join(' → ')}. Move what both need to src/kit`,
      );
    }
    if (order.includes(area)) return;
    for (const other of needs(late.get(area) ?? [])) if (other !== area) place(other, [...users, area]);
    order.push(area);
  };
  for (const area of late.keys()) place(area, []);

  return {
    start: shared.filter((module) => start.has(module)),
    late: new Map(order.map((area) => [area, late.get(area) ?? []])),
    neededBy(module) {
      const needed = needs([module, ...(late.get(areaOf(module)) ?? [])]);
      if (needsKit.test(module)) needed.add('kit');
      return order.filter((area) => needed.has(area));
    },
  };
}

function reach(
  module: string,
  imports: Map<string, string[]>,
  reached: Set<string>,
  known?: Set<string>,
): void {
  if (reached.has(module) || known?.has(module)) return;
  reached.add(module);
  for (const next of imports.get(module) ?? []) reach(next, imports, reached, known);
}

/** What each module imports, without types. */
async function readImports(modules: string[]): Promise<Map<string, string[]>> {
  const { metafile } = await build({
    ...scriptSettings,
    stdin: { contents: modules.map((path) => `import './${path}';`).join('\n'), resolveDir: root },
    packages: 'external',
    minify: false,
    metafile: true,
    write: false,
  });
  return new Map(
    Object.entries(metafile.inputs).map(([path, input]) => [path, input.imports.map((found) => found.path)]),
  );
}
