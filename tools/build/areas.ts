import { bundle } from './bundle.ts';
import { scriptSettings, sharedModules } from './scripts.ts';
import { isShared, root, type ScreenSource, sourcePath } from './sources.ts';

/** What a customer may see first. It comes with the start page, with all that it imports. */
const firstScreens = ['src/screens/onboarding/SignUp.ts', 'src/screens/login/Login.ts'];

/** So does what the phone, the runtime and the first screens call by name. */
const comesWithStart = [
  /^src\/(runtime|dormant|bridge)\//,
  /^src\/shell\/(session\/)?(?!availability)[^/]+$/,
  /^src\/shell\/(links\/|credentials\/(failures|voice)|device\/(appSwitch|otpReader)|partners\/shopping|users\/registration)/,
  /^src\/kit\/(carousel\/|emptyState\/missing|field\/leaveForm)/,
  /^src\/screens\/(login\/shared\/|onboarding\/shared\/accountOpening|(contacts|upi)\/entries)/,
];

/**
 * The rest of the shell, the kit, the entries and the menus of all areas come while the customer types their PIN, or
 * with the second screen at the latest. So does what screens are opened with, as other areas open them.
 */
const comesWithKit = /^src\/(shell|kit)\/|^src\/screens\/[^/]+\/(entries|menu|shared\/screens)\.ts$/;

export interface Areas {
  /** Shared modules of the start script. */
  start: string[];
  /** The other shared modules, by their area, in the order in which areas load: each with the first screen that needs it. */
  late: Map<string, string[]>;
  /** The area that brings a module; empty for the start page. */
  areaOf(module: string): string;
  /** The areas that a module needs, in the order in which they load; its own is always one of them. */
  neededBy(module: string): string[];
}

/** Divides the shared modules between the start, the kit and the areas, by what imports them. */
export async function divideAreas(screens: ScreenSource[]): Promise<Areas> {
  const shared = sharedModules().map(sourcePath);
  const scripts = screens.flatMap(({ script }) => (script ? [sourcePath(script)] : []));
  const imports = await readImports([...shared, ...scripts]);

  const known = new Map<string, string>();
  const areaOf = (path: string) =>
    known.get(path) ??
    (path.startsWith('src/kit/') ? 'kit' : (/^src\/screens\/([^/]+)\//.exec(path)?.[1] ?? ''));
  const bring = (area: string, modules: string[]) => {
    for (const module of reach(modules, imports, known)) known.set(module, area);
  };
  bring('', [...shared.filter((path) => comesWithStart.some((rule) => rule.test(path))), ...firstScreens]);
  const start = new Set(known.keys());
  bring(
    'kit',
    shared.filter((path) => comesWithKit.test(path)),
  );

  const late = new Map<string, string[]>();
  for (const module of shared) {
    if (!start.has(module)) late.set(areaOf(module), [...(late.get(areaOf(module)) ?? []), module]);
  }

  const needs = (modules: string[]) =>
    new Set([...reach(modules, imports, start)].filter((module) => isShared(module)).map(areaOf));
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
    areaOf,
    neededBy(module) {
      const area = areaOf(module);
      const needed = needs([module, ...(late.get(area) ?? [])]);
      if (area) needed.add('kit');
      return order.filter((one) => needed.has(one));
    },
  };
}

/** The modules and all that they import, without what is known already. */
function reach(
  modules: string[],
  imports: Map<string, string[]>,
  known: { has(module: string): boolean },
  reached = new Set<string>(),
): Set<string> {
  for (const module of modules) {
    if (reached.has(module) || known.has(module)) continue;
    reached.add(module);
    reach(imports.get(module) ?? [], imports, known, reached);
  }
  return reached;
}

/** What each module imports, without types. */
async function readImports(modules: string[]): Promise<Map<string, string[]>> {
  const { metafile } = await bundle({
    ...scriptSettings,
    stdin: { contents: modules.map((path) => `import './${path}';`).join('\n'), resolveDir: root },
    packages: 'external',
    minify: false,
    sourcemap: false,
    outfile: 'imports.js',
    metafile: true,
    write: false,
  });
  return new Map(
    Object.entries(metafile.inputs).map(([path, input]) => [path, input.imports.map((found) => found.path)]),
  );
}
