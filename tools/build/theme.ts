import { cp, mkdir, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { bundle } from './bundle.ts';
import { inOldTerms } from './oldestWebViews.ts';
import { root, sourceFiles, sourcePath } from './sources.ts';

/** One style sheet: the theme's tokens and base first, then the pieces, then the screens. */
export async function buildStyles(outdir: string): Promise<void> {
  const rooms = ['src/theme/', 'src/kit/', 'src/screens/'];
  const room = (file: string) => rooms.findIndex((name) => sourcePath(file).startsWith(name));
  const sheets = sourceFiles('.css').sort((one, other) => room(one) - room(other));
  const { outputFiles } = await bundle({
    stdin: {
      contents: sheets.map((file) => `@import ${JSON.stringify(`./${sourcePath(file)}`)};`).join('\n'),
      resolveDir: root,
      loader: 'css',
      sourcefile: 'mavro.css',
    },
    bundle: true,
    minify: true,
    logLevel: 'silent',
    loader: { '.woff2': 'file', '.svg': 'file', '.png': 'file' },
    assetNames: 'QZR/[name]',
    outfile: join(outdir, 'styles/mavro.css'),
    write: false,
  });
  await mkdir(join(outdir, 'styles/QZR'), { recursive: true });
  for (const { path, contents } of outputFiles) {
    await writeFile(path, path.endsWith('.css') ? inOldTerms(Buffer.from(contents).toString()) : contents);
  }
}

/** Scripts name the theme's pictures from the start page's folder, styles from their own: both find them. */
export async function copyImages(outdir: string): Promise<void> {
  const images = join(root, 'src/theme/img');
  for (const folder of ['styles', 'screens/styles']) {
    await cp(images, join(outdir, folder, 'QZR/img'), { recursive: true });
  }
}

/** The container plays them by their names. */
export async function copySounds(outdir: string): Promise<void> {
  await cp(join(root, 'src/theme/sounds'), join(outdir, 'sounds'), { recursive: true });
}
