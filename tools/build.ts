import { mkdtempSync, renameSync, rmSync } from 'node:fs';
import { mkdir } from 'node:fs/promises';
import { join } from 'node:path';
import { buildAppConfig } from './build/appconfig.ts';
import { divideAreas } from './build/areas.ts';
import { findFaults } from './build/checks.ts';
import { copyDataFiles } from './build/dataFiles.ts';
import { buildMapPage } from './build/mapPage.ts';
import { buildPages } from './build/pages.ts';
import { buildAreaScripts, buildScreenScripts, buildStartScript, buildWidgets } from './build/scripts.ts';
import { findScreens, root } from './build/sources.ts';
import { buildPhone } from './build/standin.ts';
import { buildStartPage } from './build/startPage.ts';
import { buildStyles, copyImages, copySounds } from './build/theme.ts';

async function buildApp(outdir: string): Promise<void> {
  const screens = findScreens();
  const areas = await divideAreas(screens);
  const pages = await buildPages(screens, areas, outdir);
  await Promise.all([
    buildStartScript(areas, outdir),
    buildAreaScripts(areas, outdir),
    buildScreenScripts(screens, outdir),
    buildWidgets(outdir),
    buildAppConfig(pages, outdir),
    buildStyles(outdir),
    copyImages(outdir),
    copySounds(outdir),
    buildStartPage(outdir),
    buildMapPage(outdir),
    copyDataFiles(outdir),
  ]);
  const faults = await findFaults(pages, areas);
  if (faults.length === 0) return;
  console.error(`The build stopped\n  ${faults.join('\n  ')}`);
  process.exit(1);
}

/** Replaces the folder that servers and tests are reading with the finished one. */
function replace(folder: string, next: string): void {
  const last = `${next}-last`;
  try {
    renameSync(folder, last);
  } catch {
    // The first build finds nothing there.
  }
  renameSync(next, folder);
  rmSync(last, { recursive: true, force: true });
}

/** Makes `dist/`, the folder that a container ships, and the phone's stand-in. */
const work = join(root, 'build');
await mkdir(work, { recursive: true });
const workshop = mkdtempSync(join(work, 'next-'));
// Once a task has failed, others may still write there. That must not hide why it has failed.
process.on('exit', () => {
  try {
    rmSync(workshop, { recursive: true, force: true });
  } catch {}
});
const next = { app: join(workshop, 'app'), phone: join(workshop, 'phone') };
await Promise.all([buildApp(next.app), buildPhone(next.phone)]);
replace(join(root, 'dist'), next.app);
replace(join(work, 'standin'), next.phone);
console.log(`Built dist/ for ${process.env.MAVRO_SERVER || 'this desk'}`);
