/*
 * Imports the menu.ts of each folder that lies directly in a screens folder, and joins their
 * `menus` records into one list of pairs.
 */
import { pathToFileURL } from 'node:url';
import type { Menu } from '../../src/kit/menu/menu.ts';
import { sourceFiles } from '../../tools/build/sources.ts';

/** The menus of all areas, by their screens. */
export async function allMenus(): Promise<[screen: string, menu: Menu][]> {
  // The pattern accepts both kinds of slash and leaves out deeper files, such as
  // screens/dashboard/shared/menu.ts.
  const areas = await Promise.all(
    sourceFiles('menu.ts')
      .filter((file) => /[\\/]screens[\\/][^\\/]+[\\/]menu\.ts$/.test(file))
      .map((file) => import(pathToFileURL(file).href) as Promise<{ menus: Record<string, Menu> }>),
  );
  return areas.flatMap(({ menus }) => Object.entries(menus));
}
