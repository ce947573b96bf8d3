import { changeArrangement, type PreferenceRow, resetArrangement } from '../../bank/dashboard.ts';
import type { Service } from '../../bank/service.ts';
import { recordOf } from '../../kit/list/list.ts';
import { closeSheet, openSheet } from '../../kit/sheet/sheet.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { setText } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { update } from '../../runtime/update.ts';
import { reportStep, reportTap } from '../../shell/analytics.ts';
import { ask } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { arrangementOf } from '../../shell/session/afterLogin.ts';
import { arrangeTiles, inRows, openTile, paintTiles, preferenceRows, type TileRow } from './menuGrids.ts';
import { captionOf } from './shared/menu.ts';

const sheet: ElementId = 'seeMore_main_div';

/** How many tiles of a category the dashboard shows. */
const places = 4;

/** The open category. The dashboard keeps its tiles until the bank has saved the new ones. */
interface Menu {
  row: PreferenceRow;
  shown: string[];
  further: string[];
  isEdited: boolean;
}
let menu: Menu | undefined;

/** Opens the category of a heading. */
export function onclickofseeMore(heading: Element): void {
  openMenu(rowUnder(recordOf<TileRow>(heading).header));
}

/** The bank identifies its categories by their headers only. */
const rowUnder = (header: string | undefined) => preferenceRows().find((row) => row.header === header);

/** Opens the services that the customer uses most. The dashboard shows more of them than of a category. */
export function onclickofQuickActionsMore(): void {
  reportTap('see_more');
  openMenu(preferenceRows()[0]);
}

function openMenu(row?: PreferenceRow): void {
  if (!row) return;
  const labels = labelsOf(row.dashboardDisplay);
  // A newer label has no tile in this version, so the customer can give its place to another service.
  const hasTile = (label: string) => captionOf(label.trim()) !== undefined;
  menu = {
    row,
    shown: labels.filter(hasTile),
    further: [...labelsOf(row.seeMoreDisplay), ...labels.filter((label) => !hasTile(label))],
    isEdited: false,
  };
  setText('headertitle', row.header);
  paintMenu(menu);
  openSheet(sheet);
}

const labelsOf = (labels: unknown) => (typeof labels === 'string' && labels ? labels.split(',') : []);

function paintMenu({ shown, further, isEdited }: Menu): void {
  const fits = shown.length <= places;
  paintTiles('favouriteTiles', fits ? [{ labels: shown }] : []);
  paintTiles('furtherTiles', inRows(further, 16));
  const free = places - shown.length;
  const element = document.getElementById(sheet)!;
  element.classList.toggle('menu-edited', isEdited);
  for (const tile of element.querySelectorAll<HTMLButtonElement>('#furtherServices .tile')) {
    tile.disabled = isEdited && free <= 0;
  }
  showIf(fits, 'favouriteServices');
  showIf(further.length > 0, 'furtherServices');
  showIf(!isEdited, 'editMenu');
  showIf(isEdited, 'menuHint');
  setText(
    'menuHint',
    free > 0 ? `Choose ${free} more below.` : 'Tap a service to take it off your dashboard.',
  );
  (document.getElementById('saveMenu') as HTMLButtonElement).disabled = free !== 0;
}

export function onclickofEdit(): void {
  if (!menu) return;
  menu.isEdited = true;
  paintMenu(menu);
}

/** A tile of the dashboard. In edit mode, a tap removes it to make room for another one. */
export function tapFavourite(tile: Element): void {
  if (!menu?.isEdited) openService(tile);
  else move(tile, menu.shown, menu.further);
}

export function tapFurther(tile: Element): void {
  if (!menu?.isEdited) openService(tile);
  else if (menu.shown.length < places) move(tile, menu.further, menu.shown);
}

function openService(tile: Element): void {
  closeSheet(sheet);
  openTile(tile);
}

function move(tile: Element, from: string[], to: string[]): void {
  const place = [...tile.closest('ul')!.querySelectorAll('.tile')].indexOf(tile);
  to.push(...from.splice(place, 1));
  paintMenu(menu!);
}

export async function callupdateUserPreferences(): Promise<void> {
  if (!menu) return;
  const { row, shown, further } = menu;
  const DashboardDisplay = shown.join(',');
  if (DashboardDisplay === row.dashboardDisplay) {
    closeCategory();
    return;
  }
  const SeeMoreDisplay = further.join(',');
  const change = { Header: row.header, DashboardDisplay, SeeMoreDisplay };
  const reply = await saveArrangement(changeArrangement, arrangementOf('UPDATE', change));
  const saved = reply?.Response;
  if (!saved) return;
  const kept = preferenceRows().find(({ header }) => header === saved.header);
  if (kept) update(kept, saved);
  showChange();
}

/** Restores the bank's own arrangement. */
async function resetTiles(): Promise<void> {
  const reply = await saveArrangement(resetArrangement, arrangementOf('RESET'));
  if (!reply) return;
  globalThis.QzrNewuserPreferencesArr = { ...QzrNewuserPreferencesArr, ...reply };
  showChange();
}

/** If the bank refuses a change, or its reply is lost, the dashboard stays as it was. */
function saveArrangement<Request extends object, Reply>(
  service: Service<Request, Reply>,
  request: NoInfer<Request>,
): Promise<Reply | undefined> {
  return callBank(service, request, {
    anywhere: true,
    // After any other failure the customer can save again.
    afterFailure: (cause) => {
      if (cause === 'unreachable' || cause === 'refused') closeCategory();
    },
  });
}

function showChange(): void {
  // A link may have opened another screen by then. The dashboard shows the change when the customer returns.
  if (fernlight.data.scrid !== 'LandingPage') return;
  arrangeTiles();
  closeCategory();
}

/** Closes the category and drops unsaved changes. */
export function closeCategory(): void {
  closeSheet(sheet);
}

/** Asks whether to restore the bank's arrangement. */
export async function ResetAlertPopUpShow(): Promise<void> {
  report('click');
  const agreed = await ask('Are you sure you want to reset the dashboard menu arrangements?');
  report(agreed ? 'yes_click' : 'no_click');
  if (agreed) await resetTiles();
}

function report(step: string): void {
  reportStep('reset_menu', `reset_menu_${step}`);
}

export { closeCategory as ResetupdateUserPreferences };
