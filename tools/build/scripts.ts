import { appendFileSync, existsSync, readdirSync } from 'node:fs';
import { basename, join, resolve } from 'node:path';
import type { BuildOptions, Plugin } from 'esbuild';
import { bundle, finish } from './bundle.ts';
import { scriptTarget } from './oldestWebViews.ts';
import type { SharedModules } from './shared.ts';
import { isShared, root, type ScreenSource, sourceFiles, sourcePath } from './sources.ts';

/**
 * The app's settings, each by its own name, so that a script gets only those it reads. The same environment may hold the
 * passwords that sign and publish the app.
 */
export function settingsFrom(environment: NodeJS.ProcessEnv): Record<string, string> {
  const settings = Object.entries(environment).filter(([name]) => name.startsWith('MAVRO_'));
  return {
    ...Object.fromEntries(settings.map(([name, value]) => [`process.env.${name}`, JSON.stringify(value)])),
    'process.env': '{}',
  };
}

export const scriptSettings: BuildOptions = {
  absWorkingDir: root,
  define: settingsFrom(process.env),
  bundle: true,
  format: 'iife',
  ...scriptTarget,
  minify: true,
  sourcemap: 'external',
  logLevel: 'silent',
};

/** Rooms in the order in which they may build on each other. */
const rooms = ['src/runtime/', 'src/dormant/', 'src/bridge/', 'src/shell/', 'src/kit/', 'src/screens/'];

export function sharedModules(): string[] {
  const room = (file: string) => rooms.findIndex((name) => sourcePath(file).startsWith(name));
  return sourceFiles('.ts')
    .filter(isShared)
    .sort((one, other) => room(one) - room(other));
}

/** Loads shared modules and registers each for the scripts that come later. */
function register(modules: string[]): string {
  const files = modules.map((path) => JSON.stringify(`./${path}`));
  return [
    ...files.map((file, index) => `import * as m${index} from ${file};`),
    `Object.assign(loader.modules, { ${files.map((file, index) => `${file}: m${index}`)} });`,
  ].join('\n');
}

/** What screens share is loaded once: one script with the start page, and one before the second screen. */
export async function buildSharedScripts(modules: Promise<SharedModules>, outdir: string): Promise<void> {
  const { start, late } = await modules;
  const first = `import './src/runtime/olderWebViews.ts';`;
  await finish([
    buildShared(`${first}\n${register(start)}\nimport './src/start.ts';`, 'fernlight/start', outdir),
    buildShared(register(late), 'shared', outdir, [sharedReference(late)]),
  ]);
}

async function buildShared(
  contents: string,
  name: string,
  outdir: string,
  plugins?: Plugin[],
): Promise<void> {
  await bundle({
    ...scriptSettings,
    stdin: { contents, resolveDir: root, sourcefile: name },
    outfile: join(outdir, `scripts/${name}.js`),
    plugins,
  });
}

/**
 * One script for each screen, which runs again at every opening, and for each large widget or dormant service, which loads
 * when it is first used. They only refer to what they share with others.
 */
export async function buildScreenScripts(screens: ScreenSource[], outdir: string): Promise<void> {
  const widgets = sourceFiles('.ts').filter(
    (file) => /^src\/(widgets|dormant)\/\w+\.ts$/.test(sourcePath(file)) && !isShared(file),
  );
  await bundle({
    ...scriptSettings,
    entryPoints: [
      ...screens.map(({ id, script }) => ({ in: `screen:./${sourcePath(script)}`, out: `app/${id}` })),
      ...widgets.map((file) => ({ in: file, out: sourcePath(file).slice('src/'.length, -'.ts'.length) })),
    ],
    outdir: join(outdir, 'scripts'),
    plugins: [screenEntry, sharedReference()],
  });
  nameDormant(join(outdir, 'scripts/dormant'));
}

/** Dormant services run as inline scripts. Without a name in the script, the console couldn't say where one fails. */
function nameDormant(folder: string): void {
  for (const name of readdirSync(folder)) {
    if (name.endsWith('.js')) appendFileSync(join(folder, name), `//# sourceURL=${name}\n`);
  }
}

const screenEntry: Plugin = {
  name: 'screen entry',
  setup({ onResolve, onLoad }) {
    onResolve({ filter: /^screen:/ }, ({ path }) => ({
      path: path.slice('screen:'.length),
      namespace: 'screen',
    }));
    onLoad({ filter: /.*/, namespace: 'screen' }, ({ path }) => ({
      contents: [
        `import * as screen from ${JSON.stringify(path)};`,
        "import { publishScreen } from './src/runtime/screenScript.ts';",
        'publishScreen(screen);',
      ].join('\n'),
      resolveDir: root,
    }));
  },
};

/** Resolves an import of a shared module to the one that is loaded already, unless the script brings it. */
const sharedReference = (brought: string[] = []): Plugin => ({
  name: 'shared reference',
  setup({ onResolve, onLoad }) {
    // Every import has its file's whole name.
    onResolve({ filter: /^[./].*\.ts$/ }, ({ path, resolveDir }) => {
      const file = resolve(resolveDir, path);
      if (!existsSync(file)) return undefined;
      const module = sourcePath(file);
      if (!isShared(file) || brought.includes(module)) return { path: file };
      return { path: `./${module}`, namespace: 'shared' };
    });
    onLoad({ filter: /.*/, namespace: 'shared' }, ({ path }) => ({
      contents: `module.exports = loader.modules[${JSON.stringify(path)}];`,
    }));
  },
});

/** A screen's exports can come from a helper beside it, but never from another room. */
const sharedRooms: Plugin = {
  name: 'shared rooms',
  setup({ onResolve }) {
    onResolve({ filter: /^\..*\/(shared|kit|shell|bridge|runtime)\// }, ({ path }) => ({
      path,
      external: true,
    }));
  },
};

/** Names that each screen's script exports. */
export async function readExports(screens: ScreenSource[]): Promise<Map<string, string[]>> {
  const { metafile } = await bundle({
    ...scriptSettings,
    entryPoints: screens.map(({ script }) => script),
    plugins: [sharedRooms],
    format: 'esm',
    sourcemap: false,
    outdir: 'exports',
    metafile: true,
    write: false,
  });
  return new Map(
    Object.values(metafile.outputs).flatMap(({ entryPoint, exports }) =>
      entryPoint ? [[basename(entryPoint, '.ts'), exports]] : [],
    ),
  );
}
