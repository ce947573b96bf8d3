import { existsSync } from 'node:fs';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import type { Menu } from '../src/kit/menu/menu.ts';
import { findScreens, root, sourcePath } from '../tools/build/sources.ts';

/** By screen: returns what it is opened with. Runs in the app. */
export type Openers = Record<string, () => unknown>;

/** The ids of all screens, by their area. */
export const areas = new Map<string, ScreenId[]>();
for (const { id, page } of findScreens()) {
  const area = sourcePath(page).split('/')[2];
  areas.set(area, [...(areas.get(area) ?? []), id as ScreenId]);
}

export const isBeforeLogin = (area: string): boolean => ['login', 'onboarding'].includes(area);

/** An area whose screens need something of their openers has it in `openers.ts`, beside its tests. */
export async function openersOf(area: string): Promise<Openers> {
  const file = join(root, 'test', area, 'openers.ts');
  return existsSync(file) ? (await import(pathToFileURL(file).href)).openers : {};
}

/** The menus of all areas, by their screens. */
export async function allMenus(): Promise<[ScreenId, Menu][]> {
  const files = [...areas.keys()]
    .map((area) => join(root, 'src/screens', area, 'menu.ts'))
    .filter(existsSync);
  const found = await Promise.all(files.map((file) => import(pathToFileURL(file).href)));
  return found.flatMap(({ menus }) => Object.entries(menus) as [ScreenId, Menu][]);
}
