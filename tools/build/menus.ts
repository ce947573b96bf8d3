import { pathToFileURL } from 'node:url';
import { actionsOf, type Menu, type MenuItem } from '../../src/kit/menu/menu.ts';
import { isOffered } from '../../src/shell/links/actions.ts';
import { searchList } from '../../standin/bank/service.ts';
import { sourceFiles } from './sources.ts';

/** The menus of all areas, by their screens. */
export async function allMenus(): Promise<[screen: ScreenId, menu: Menu][]> {
  const areas = await Promise.all(
    sourceFiles('menu.ts')
      .filter((file) => /[\\/]screens[\\/][^\\/]+[\\/]menu\.ts$/.test(file))
      .map((file) => import(pathToFileURL(file).href) as Promise<{ menus: Record<string, Menu> }>),
  );
  return areas.flatMap(({ menus }) => Object.entries(menus) as [ScreenId, Menu][]);
}

/** The dashboard's labels, as the rows of a menu. */
export async function dashboardMenu(): Promise<[screen: ScreenId, menu: Menu]> {
  // Loading it publishes operations, so it waits until the check has seen which modules do that.
  const { menu } = await import('../../src/screens/dashboard/shared/menu.ts');
  const items = Object.entries(menu).map(
    ([label, entry]): MenuItem => ({ label, icon: 'service', action: label, ...entry }),
  );
  return ['LandingPage', { title: 'Dashboard', items }];
}

/** The search must find every row of a menu, and everything it finds must open. */
export async function forgottenRows(): Promise<string[]> {
  const found = new Set(searchList.map(({ action }) => action));
  const items = (await allMenus()).flatMap(([, menu]) => Object.values(menu.items).flat());
  return [
    ...items
      .filter((item) => !actionsOf(item).some((action) => found.has(action)))
      .map(
        (item) =>
          `The search doesn't find "${item.label}". Add { action: '${actionsOf(item)[0]}' } to searchable in the area's file in standin/bank/services, or remove the row from its menu`,
      ),
    ...[...found]
      .filter((action) => !isOffered(action))
      .map(
        (action) =>
          `The search finds "${action}", which nothing opens. Add its row to the area's menu.ts, or remove it from searchable`,
      ),
  ];
}
