import { rm } from 'node:fs/promises';
import { join } from 'node:path';
import { buildAppConfig } from './build/appconfig';
import { buildMapPage } from './build/mapPage';
import { buildPages, missingOperations } from './build/pages';
import { buildScreenScripts, buildStartScript, buildWidgets } from './build/scripts';
import { findScreens, root } from './build/sources';
import { buildPhone } from './build/standin';
import { buildStartPage } from './build/startPage';
import { buildStyles, copyImages } from './build/theme';

/** Makes `dist/`, the folder that a container ships. */
export async function buildApp(outdir = join(root, 'dist')): Promise<void> {
  await rm(outdir, { recursive: true, force: true });
  const screens = findScreens();
  const pages = await buildPages(screens, outdir);
  await Promise.all([
    buildStartScript(outdir),
    buildScreenScripts(screens, outdir),
    buildWidgets(outdir),
    buildAppConfig(pages, outdir),
    buildStyles(outdir),
    copyImages(outdir),
    buildStartPage(outdir),
    buildMapPage(outdir),
    buildPhone(),
  ]);
  const missing = await missingOperations(screens, pages);
  if (missing.length > 0) throw new Error(`The build found\n  ${missing.join('\n  ')}`);
}

if (import.meta.filename === process.argv[1]) {
  await buildApp();
  console.log('Built dist/');
}
