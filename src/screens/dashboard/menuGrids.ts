import type { PreferenceRow } from '../../bank/dashboard.ts';
import { closeSheet, openSheet } from '../../kit/sheet/sheet.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { show } from '../../runtime/page/visibility.ts';
import { reportStep } from '../../shell/analytics.ts';
import { openByLabel } from './shared/menu.ts';
import { drawIcon, tilePicture } from './shared/tiles.ts';

/** How the tiles of one arrangement are grouped, and the names of a group's fields in the screen's data. */
interface Arrangement {
  size: number;
  list: string;
  icon: string;
  text: string;
  hasHeader: boolean;
}

const arrangements: Record<string, Arrangement> = {
  'Quick Actions': {
    size: 8,
    list: 'QuickActionRes',
    icon: 'quickActionicon',
    text: 'quickActionText',
    hasHeader: true,
  },
  userPerferenceBottomDeck: {
    size: 4,
    list: 'BottomDeck',
    icon: 'BottomDeckicon',
    text: 'BottomDeckText',
    hasHeader: false,
  },
  userPerferenceBottomDeckPay: {
    size: 5,
    list: 'BottomDeckPay',
    icon: 'BottomDeckPayicon',
    text: 'BottomDeckPayText',
    hasHeader: false,
  },
};

/** Every other header is the title of a category. */
const category: Arrangement = {
  size: 4,
  list: 'userPreferenceRes',
  icon: 'dashboardDisplayicon',
  text: 'dashboardDisplay',
  hasHeader: true,
};

type Group = Record<string, string>;

/**
 * Groups the tiles by their list. Labels that don't fill another group are left out, but a service that the bank has
 * withdrawn only leaves a gap.
 */
export function tileGroups(rows: PreferenceRow[]): Record<string, Group[]> {
  const lists: Record<string, Group[]> = { [category.list]: [] };
  for (const { list } of Object.values(arrangements)) lists[list] = [];
  for (const { header, dashboardDisplay: labels } of rows) {
    if (typeof labels !== 'string') continue;
    const arrangement = Object.hasOwn(arrangements, header) ? arrangements[header] : category;
    lists[arrangement.list].push(...groupsOf(labels.split(','), arrangement, header));
  }
  return lists;
}

function groupsOf(labels: string[], { size, icon, text, hasHeader }: Arrangement, header: string): Group[] {
  const count = Math.max(1, Math.floor(labels.length / size));
  return Array.from({ length: count }, (_, group) => {
    const tiles = tileFields(labels.slice(group * size, (group + 1) * size), size, icon, text, header);
    return hasHeader ? { header, ...tiles } : tiles;
  });
}

/** The pictures and texts of some tiles, as one record with numbered fields. */
export function tileFields(
  labels: string[],
  size: number,
  icon: string,
  text: string,
  header?: string,
): Group {
  const tiles: Group = {};
  for (let tile = 0; tile < size; tile += 1) {
    const [picture, shown = ''] = tilePicture((labels[tile] ?? '').trim(), header).split('~');
    tiles[icon + (tile + 1)] = picture;
    tiles[text + (tile + 1)] = shown;
  }
  return tiles;
}

export function preferenceRows(): PreferenceRow[] {
  return QzrNewuserPreferencesArr.userPreferenceRes ?? [];
}

/** Shows the customer's tiles as the bank arranges them. */
export function arrangeTiles(): void {
  const rows = preferenceRows();
  if (rows.length === 0) return;
  paintTiles(tileGroups(rows));
  for (const grid of ['user_preferences0_main_div', 'user_preferences1_main_div']) show(grid);
}

export function paintTiles(lists: Record<string, Group[]>): void {
  const { data, server } = fernlight;
  data.scrresp = lists;
  server.updateResponse();
  data.loadData('NewUserPreference');
  addinitClickEvent();
}

/** Draws the icons of painted tiles, and hides tiles without a text. */
export function addinitClickEvent(): void {
  for (const tile of document.querySelectorAll<HTMLElement>('.landingPCol')) {
    const text = tile.textContent!.trim();
    tile.classList.toggle('viewhidden', text === '');
    drawIcon(tile, text);
  }
}

export function openTile(tile: Element): void {
  const text = tile.textContent!.trim();
  if (text) openByLabel(text);
}

export function launchFromDeck(tile: Element): void {
  openTile(tile);
  reportStep(`post_login_footer_${tile.textContent!.trim()}_click`);
}

/** Closes the pay panel, and opens the service of the tapped tile. */
export function launchFromPayPanel(tile: Element): void {
  closeSheet('PayModal_main_div');
  openTile(tile);
  reportStep(`payicon_${tile.textContent!.trim()}_click`);
}

/** Opens the ways to pay. */
export function clickPay(): void {
  reportStep('payicon_click');
  openSheet('PayModal_main_div');
}

export {
  arrangeTiles as loadUserPreferences,
  openTile as launchUserPreferences,
  tilePicture as getUserMenuIcon,
};
