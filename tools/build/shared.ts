import { bundle } from './bundle.ts';
import { scriptSettings, sharedModules } from './scripts.ts';
import { root, sourcePath } from './sources.ts';

/** What a customer may see first. It comes with the start page, with all that it imports. */
const firstScreens = ['src/screens/onboarding/SignUp.ts', 'src/screens/login/Login.ts'];

/** So does what the phone, the runtime and the first screens call by name. */
const comesWithStart = [
  /^src\/(runtime|dormant|bridge)\//,
  /^src\/shell\/\w+\.ts$/,
  /^src\/shell\/(formats|links|navigation|requests|session)\//,
  /^src\/shell\/(credentials\/(failures|voice)|device\/(appSwitch|otpReader)|partners\/shopping|users\/registration)/,
  /^src\/kit\/(carousel\/|emptyState\/missing|field\/leaveForm)/,
  /^src\/screens\/(login\/shared\/|onboarding\/shared\/accountOpening|(contacts|upi)\/entries)/,
];

/** The shared modules, by the script that brings them. */
export interface SharedModules {
  start: string[];
  /** They come while the customer types their PIN, or with the second screen at the latest. */
  late: string[];
  /** Whether a module may run before those are there. */
  isEarly(module: string): boolean;
}

export async function divideShared(): Promise<SharedModules> {
  const shared = sharedModules().map(sourcePath);
  const imports = await readImports([...shared, ...firstScreens]);
  const early = new Set<string>();
  const bring = (module: string): void => {
    if (early.has(module)) return;
    early.add(module);
    imports.get(module)?.forEach(bring);
  };
  shared.filter((module) => comesWithStart.some((rule) => rule.test(module))).forEach(bring);
  firstScreens.forEach(bring);
  return {
    start: shared.filter((module) => early.has(module)),
    late: shared.filter((module) => !early.has(module)),
    isEarly: (module) => early.has(module),
  };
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
