import { constants } from 'node:fs';
import { copyFile, mkdir } from 'node:fs/promises';
import { basename, dirname, join } from 'node:path';
import { sourceFiles } from './sources.ts';

/** Lists that come with the app. Each area keeps its own in a folder `data`; the screens find all in one. */
export async function copyDataFiles(outdir: string): Promise<void> {
  const folder = join(outdir, 'screens/data');
  await mkdir(folder, { recursive: true });
  const files = sourceFiles('.json').filter((file) => basename(dirname(file)) === 'data');
  await Promise.all(
    files.map((file) => copyFile(file, join(folder, basename(file)), constants.COPYFILE_EXCL)),
  );
}
