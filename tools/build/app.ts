import { mkdirSync, readdirSync, renameSync, rmSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { explain, finish } from './bundle.ts';
import { copyDataFiles } from './dataFiles.ts';
import { buildMapPage } from './mapPage.ts';
import { buildPages } from './pages.ts';
import { addPolicies } from './policy.ts';
import { buildScreenScripts, buildSharedScripts } from './scripts.ts';
import { divideShared } from './shared.ts';
import { findScreens, root } from './sources.ts';
import { buildPhone } from './standin.ts';
import { buildStyles, copyImages, copySounds } from './theme.ts';

/**
 * Makes `dist/`, the folder that a container ships, and the phone's stand-in. Returns whether that worked: otherwise it says
 * why, and the last ones stay.
 */
export async function buildApp(): Promise<boolean> {
  const next = join(root, `build/next-${process.pid}`);
  const [app, phone, maps] = ['app', 'phone', 'maps'].map((folder) => join(next, folder));
  try {
    mkdirSync(join(app, 'screens'), { recursive: true });
    const screens = findScreens();
    const shared = divideShared();
    await finish([
      buildPages(screens, shared, app),
      buildSharedScripts(shared, app),
      buildScreenScripts(screens, app),
      buildStyles(app),
      copyImages(app),
      copySounds(app),
      buildMapPage(app),
      copyDataFiles(app),
      buildPhone(phone),
    ]);
    moveMaps(app, maps);
    addPolicies(app);
    replace(join(root, 'build/maps'), maps);
    replace(join(root, 'dist'), app);
    replace(join(root, 'build/standin'), phone);
    return true;
  } catch (error) {
    console.error(explain(error));
    return false;
  } finally {
    rmSync(next, { recursive: true, force: true });
  }
}

/** Keeps the source maps, which hold all of the source, out of what a container ships. */
function moveMaps(app: string, maps: string): void {
  for (const file of readdirSync(app, { recursive: true, encoding: 'utf8' })) {
    if (!file.endsWith('.map')) continue;
    mkdirSync(dirname(join(maps, file)), { recursive: true });
    renameSync(join(app, file), join(maps, file));
  }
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
}
