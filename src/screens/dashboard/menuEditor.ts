import { changeArrangement, type PreferenceRow, resetArrangement } from '../../bank/dashboard.ts';
import type { Service } from '../../bank/service.ts';
import { recordOf } from '../../kit/list/list.ts';
import { closeSheet, openSheet } from '../../kit/sheet/sheet.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { setText } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { reportStep, reportTap } from '../../shell/analytics.ts';
import { callBank } from '../../shell/callBank.ts';
import { ask } from '../../shell/question.ts';
import { arrangementOf } from '../../shell/session/afterLogin.ts';
import { loadUserPreferences, preferenceRows, tileFields } from './menuGrids.ts';

const sheet = 'seeMore_main_div';

/** So many tiles of a category stand on the dashboard. */
const places = 4;

/** So many of the others are painted with one record; the list has as many records as they need. */
const inGroup = 16;

/** The category that is open. The dashboard keeps its tiles until the bank has taken over the new ones. */
interface Menu {
  row: PreferenceRow;
  shown: string[];
  further: string[];
  isEdited: boolean;
}
let menu: Menu | undefined;

/** Opens the category of a heading. */
export function onclickofseeMore(heading: Element): void {
  openMenu(rowUnder(recordOf(heading)?.header));
}

/** The bank tells its categories apart by their headers alone. */
const rowUnder = (header: string) => preferenceRows().find((row) => row.header === header);

/** Opens what the customer does most. More of it stands on the dashboard than in a category. */
export function onclickofQuickActionsMore(): void {
  reportTap('see_more');
  openMenu(preferenceRows()[0]);
}

function openMenu(row?: PreferenceRow): void {
  if (!row) return;
  menu = {
    row,
    shown: labelsOf(row.dashboardDisplay),
    further: labelsOf(row.seeMoreDisplay),
    isEdited: false,
  };
  setText('headertitle', row.header);
  paintMenu(menu);
  openSheet(sheet);
}

const labelsOf = (labels: unknown) => (typeof labels === 'string' && labels ? labels.split(',') : []);

function paintMenu({ shown, further, isEdited }: Menu): void {
  const { app, data, server } = fernlight;
  const fits = shown.length <= places;
  data.scrresp = {
    Myfavourites: fits ? [tileFields(shown, places, 'Myfavouritesicon', 'MyfavouritesText')] : [],
    seeMoreDisplay: Array.from({ length: Math.ceil(further.length / inGroup) }, (_, group) =>
      tileFields(further.slice(group * inGroup), inGroup, 'seeMoreDisplayicon', 'seeMoreDisplayText'),
    ),
  };
  server.updateResponse();
  data.loadData('NewUserPreference');
  app.addinitClickEvent();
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

/** A tile that stands on the dashboard: while the customer edits, it makes room for another one. */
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
  fernlight.app.launchUserPreferences(tile);
}

function move(tile: Element, from: string[], to: string[]): void {
  const place = [...tile.closest('ul')!.querySelectorAll('.tile')].indexOf(tile);
  to.push(...from.splice(place, 1));
  paintMenu(menu!);
}

/** Lets the bank keep the customer's choice. */
export async function callupdateUserPreferences(): Promise<void> {
  if (!menu) return;
  const { row, shown, further } = menu;
  const DashboardDisplay = shown.join(',');
  if (DashboardDisplay === row.dashboardDisplay) {
    ResetupdateUserPreferences();
    return;
  }
  const SeeMoreDisplay = further.join(',');
  const change = { Header: row.header, DashboardDisplay, SeeMoreDisplay };
  const reply = await order(changeArrangement, arrangementOf('UPDATE', change));
  const saved = reply?.Response;
  if (!saved) return;
  const kept = preferenceRows().find(({ header }) => header === saved.header);
  if (kept) Object.assign(kept, saved);
  showChange();
}

/** Brings the bank's own arrangement back. */
async function resetTiles(): Promise<void> {
  const reply = await order(resetArrangement, arrangementOf('RESET'));
  if (!reply) return;
  globalThis.QzrNewuserPreferencesArr = { ...QzrNewuserPreferencesArr, ...reply };
  showChange();
}

/** When the bank refuses a change, or nobody knows, the dashboard stays as it was. */
function order<Request extends object, Reply>(
  service: Service<Request, Reply>,
  request: Request,
): Promise<Reply | undefined> {
  return callBank(service, request, {
    paint: true,
    anywhere: true,
    // After a failure of the bank's the customer can save once more.
    afterFailure: (code) => {
      if (code === 'PLQ-ERROR') ResetupdateUserPreferences();
    },
  });
}

function showChange(): void {
  // The answer may come to a customer whom a link has led on; the dashboard shows it when he is back.
  if (fernlight.data.scrid !== 'LandingPage') return;
  loadUserPreferences();
  ResetupdateUserPreferences();
}

/** Closes the category. What wasn't saved is gone with it. */
export function ResetupdateUserPreferences(): void {
  closeSheet(sheet);
}

/** Asks whether the tiles are to go back to where the bank had them. */
export async function ResetAlertPopUpShow(): Promise<void> {
  report('click');
  const agreed = await ask('Are you sure you want to reset the dashboard menu arrangements?');
  report(agreed ? 'yes_click' : 'no_click');
  if (agreed) await resetTiles();
}

function report(step: string): void {
  reportStep('reset_menu', `reset_menu_${step}`);
}
