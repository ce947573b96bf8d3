import { mkdirSync, renameSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { finish } from './bundle.ts';
import { copyDataFiles } from './dataFiles.ts';
import { buildMapPage } from './mapPage.ts';
import { buildPages } from './pages.ts';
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
  const [app, phone] = [join(next, 'app'), join(next, 'phone')];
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
    replace(join(root, 'dist'), app);
    replace(join(root, 'build/standin'), phone);
    return true;
  } catch (error) {
    // The bundler's message says where the fault is, and its stack where the bundler was.
    console.error(error instanceof Error && 'errors' in error ? error.message : error);
    return false;
  } finally {
    rmSync(next, { recursive: true, force: true });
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
