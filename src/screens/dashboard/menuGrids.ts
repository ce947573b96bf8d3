import type { PreferenceRow } from '../../bank/dashboard.ts';
import { fillList, recordOf } from '../../kit/list/list.ts';
import { closeSheet, openSheet } from '../../kit/sheet/sheet.ts';
import { show } from '../../runtime/page/visibility.ts';
import { reportStep } from '../../shell/analytics.ts';
import { captionOf, openByLabel } from './shared/menu.ts';
import { drawIcon } from './shared/tiles.ts';

/** Tiles side by side, by the bank's labels. */
export interface TileRow {
  header?: string;
  labels: string[];
}

/** Where the tiles of a header are, and how many a row has. Every other header is the title of a category. */
const arrangements: Record<string, [list: ElementId, size: number]> = {
  'Quick Actions': ['quickActions', 8],
  userPerferenceBottomDeck: ['bottomDeck', 4],
  userPerferenceBottomDeckPay: ['payDeck', 5],
};

/** The rows of each list. Labels that don't fill one are left out. */
export function tileRows(arranged: PreferenceRow[]): Record<string, TileRow[]> {
  const lists: Record<string, TileRow[]> = { categories: [], quickActions: [], bottomDeck: [], payDeck: [] };
  for (const { header, dashboardDisplay } of arranged) {
    if (typeof dashboardDisplay !== 'string') continue;
    const [list, size] = Object.hasOwn(arrangements, header) ? arrangements[header] : ['categories', 4];
    const labels = dashboardDisplay.split(',');
    const full = inRows(labels, size).filter((row) => row.labels.length === size);
    lists[list].push(...full.map((row) => ({ header, ...row })));
  }
  return lists;
}

export const inRows = (labels: string[], size: number): TileRow[] =>
  Array.from({ length: Math.ceil(labels.length / size) }, (_, row) => ({
    labels: labels.slice(row * size, (row + 1) * size),
  }));

export function preferenceRows(): PreferenceRow[] {
  return QzrNewuserPreferencesArr.userPreferenceRes ?? [];
}

/** Shows the customer's tiles as the bank arranges them. */
export function arrangeTiles(): void {
  const rows = preferenceRows();
  if (rows.length === 0) return;
  for (const [list, tiles] of Object.entries(tileRows(rows))) paintTiles(list, tiles);
  show('user_preferences0_main_div', 'user_preferences1_main_div');
}

export function paintTiles(list: ElementId, rows: TileRow[]): void {
  fillList(list, rows);
  for (const tile of document.querySelectorAll(`#fgp_${list}_ul .tile`)) drawTile(tile);
}

/** Hides a tile that has no service. */
function drawTile(tile: Element): void {
  const label = labelOf(tile);
  const caption = captionOf(label);
  tile.classList.toggle('viewhidden', !caption);
  tile.querySelector('span')!.textContent = caption ?? '';
  if (caption) drawIcon(tile, label);
}

function labelOf(tile: Element): string {
  const place = [...tile.parentElement!.children].indexOf(tile);
  return recordOf<TileRow | null>(tile)?.labels[place]?.trim() ?? '';
}

export function openTile(tile: Element): void {
  openByLabel(labelOf(tile));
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

export { arrangeTiles as loadUserPreferences, openTile as launchUserPreferences };
