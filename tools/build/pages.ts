import { mkdir, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import type { VNode } from 'preact';
import type { PageFacts } from '../../src/kit/page/context.tsx';
import type { Areas } from './areas.ts';
import { render } from './render.ts';
import { type ScreenSource, sourcePath } from './sources.ts';

/** What a page declares about itself, and what the build makes of it. */
export interface Page extends PageFacts {
  source: ScreenSource;
  markup: string;
}

/** Renders every page and writes its markup and its definition. Returns what the pages declare about themselves. */
export async function buildPages(screens: ScreenSource[], areas: Areas, outdir: string): Promise<Page[]> {
  const folder = join(outdir, 'screens');
  await mkdir(join(folder, 'definitions'), { recursive: true });
  return Promise.all(
    screens.map(async (screen) => {
      const { facts, markup } = await renderPage(screen);
      const name = `${facts.screen}_${facts.layout}`;
      const scripts = scriptsOf(screen, areas);
      await writeFile(join(folder, `${name}_en.html`), markup + scriptList(scripts, facts));
      await writeFile(join(folder, 'definitions', `${name}.json`), JSON.stringify(facts.definition));
      return { ...facts, source: screen, markup };
    }),
  );
}

async function renderPage({ id, page }: ScreenSource): Promise<{ facts: PageFacts; markup: string }> {
  const { default: content } = (await import(pathToFileURL(page).href)) as { default: VNode };
  return render(id, content);
}

/** Paths from the start page's folder, in the order in which they run. */
function scriptsOf({ id, page, script }: ScreenSource, areas: Areas): string[] {
  const shared = areas.neededBy(sourcePath(script ?? page)).map((area) => `../scripts/areas/${area}.js`);
  return script ? [...shared, `../scripts/app/${id}.js`] : shared;
}

/** The page's one inline script: it tells the loader which scripts to run, and the scripts whom the page serves. */
function scriptList(paths: string[], { beforeLogin }: PageFacts): string {
  const entries = paths.map((path, index) => `loader.jsfiles[${index}] = ${JSON.stringify(path)};`);
  if (beforeLogin) entries.push('fernlight.data.beforeLogin = true;');
  return `<script>loader.jsfiles = new Array();${entries.join('')}</script>`;
}
