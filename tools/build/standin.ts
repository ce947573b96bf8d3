import { copyFile } from 'node:fs/promises';
import { basename, join } from 'node:path';
import { bundle } from './bundle.ts';
import { scriptTarget } from './oldestWebViews.ts';
import { root } from './sources.ts';

/** The phone's stand-in for browsers. It is no part of what a container ships. */
export async function buildPhone(outdir: string): Promise<void> {
  const source = join(root, 'standin/phone');
  await bundle({
    entryPoints: { phone: join(source, 'index.ts'), panel: join(source, 'desk/panel.ts') },
    bundle: true,
    // The database engine and the code reader come when they are first needed.
    format: 'esm',
    splitting: true,
    minify: true,
    sourcemap: 'external',
    ...scriptTarget,
    logLevel: 'silent',
    outdir,
  });
  const desk = ['desk.html', 'desk.css'].map((name) => join(source, 'desk', name));
  const databaseEngine = join(root, 'node_modules/sql.js/dist/sql-wasm-browser.wasm');
  await Promise.all([...desk, databaseEngine].map((file) => copyFile(file, join(outdir, basename(file)))));
}
