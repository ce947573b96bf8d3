import { once } from 'node:events';
import { rmSync } from 'node:fs';
import { mkdir, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { Worker } from 'node:worker_threads';
import type { PageFacts } from '../../src/kit/page/context.tsx';
import { bundle } from './bundle.ts';
import type { Content } from './content.ts';
import { operationNames } from './operationNames.ts';
import type { SharedModules } from './shared.ts';
import { root, type ScreenSource, sourcePath } from './sources.ts';

/** What a page declares about itself, and what the build makes of it. */
export interface Page extends PageFacts {
  source: ScreenSource;
  markup: string;
}

/** What the pages' script has made last. */
let last: { code: string; content: Content } | undefined;

/**
 * Runs the modules of all pages, as they are now. As one script, in a thread of their own, they need half a second: a
 * thousand modules, one by one, would need three. The same script makes the same content, so it runs once.
 */
export async function readContent(
  screens: ScreenSource[],
): Promise<Omit<Content, 'pages'> & { pages: Page[] }> {
  const script = join(root, `build/pages-${process.pid}.cjs`);
  const { outputFiles } = await bundle({
    absWorkingDir: root,
    stdin: {
      contents: [
        `import { parentPort } from 'node:worker_threads';`,
        `import { makeContent } from './tools/build/content.ts';`,
        ...screens.map(({ id, page }) => `import ${id} from './${sourcePath(page)}';`),
        `makeContent({ ${screens.map(({ id }) => id)} }).then((content) => parentPort.postMessage(content));`,
      ].join('\n'),
      resolveDir: root,
    },
    bundle: true,
    platform: 'node',
    define: { 'import.meta.dirname': JSON.stringify(import.meta.dirname) },
    plugins: [operationNames],
    sourcemap: 'inline',
    logLevel: 'silent',
    outfile: script,
    write: false,
  });
  const code = outputFiles[0].text;
  if (last?.code !== code) {
    await writeFile(script, code);
    const thread = new Worker(script, { execArgv: ['--enable-source-maps'] });
    const [content] = (await once(thread, 'message').finally(() => rmSync(script))) as [Content];
    last = { code, content };
  }
  const { content } = last;
  const pages = content.pages.map(({ facts, markup }, index) => ({
    ...facts,
    markup,
    source: screens[index],
  }));
  return { ...content, pages };
}

/** Writes the start page, the settings, and the markup and the definition of every page. */
export async function buildPages(
  screens: ScreenSource[],
  dividing: Promise<SharedModules>,
  outdir: string,
): Promise<void> {
  const { pages, startPage, appConfig } = await readContent(screens);
  const shared = await dividing;
  const files: Record<string, string> = { 'fernlightfirstpage.html': startPage };
  for (const page of pages) {
    const name = `${page.screen}_${page.layout}`;
    files[`${name}_en.html`] = page.markup + scriptList(scriptsOf(page.source, shared));
    files[`definitions/${name}.json`] = JSON.stringify(page.definition);
  }
  for (const [name, settings] of Object.entries(appConfig)) {
    files[`appconfig/${name}.json`] = JSON.stringify(settings);
  }
  for (const folder of ['definitions', 'appconfig'])
    await mkdir(join(outdir, 'screens', folder), { recursive: true });
  await Promise.all(
    Object.entries(files).map(([name, text]) => writeFile(join(outdir, 'screens', name), text)),
  );
}

/** Paths from the start page's folder, in the order in which they run. */
function scriptsOf({ id, script }: ScreenSource, { isEarly }: SharedModules): string[] {
  const shared = isEarly(sourcePath(script)) ? [] : ['../scripts/shared.js'];
  return [...shared, `../scripts/app/${id}.js`];
}

/** The page's one inline script lists the scripts that its screen needs. The loader reads it, and nothing runs it. */
function scriptList(paths: string[]): string {
  const entries = paths.map((path, index) => `loader.jsfiles[${index}] = ${JSON.stringify(path)};`);
  return `<script>loader.jsfiles = new Array();${entries.join('')}</script>`;
}
