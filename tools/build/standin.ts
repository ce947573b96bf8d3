import { copyFile } from 'node:fs/promises';
import { join } from 'node:path';
import { build } from 'esbuild';
import { root } from './sources';

/** The phone's stand-in for browsers. It is no part of what a container ships. */
export async function buildPhone(): Promise<void> {
  await build({
    entryPoints: [join(root, 'standin/phone/index.ts')],
    bundle: true,
    format: 'iife',
    target: 'es2022',
    logLevel: 'error',
    outfile: join(root, 'build/standin/phone.js'),
  });
  const engine = 'sql-wasm-browser.wasm';
  await copyFile(join(root, 'node_modules/sql.js/dist', engine), join(root, 'build/standin', engine));
}
