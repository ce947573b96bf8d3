import type { SearchEntry } from '../../bank/dashboard.ts';
import { fetchFor } from '../../kit/emptyState/loadFailure.ts';
import { recordOf, sayFound } from '../../kit/list/list.ts';
import { closeSheet, openSheet } from '../../kit/sheet/sheet.ts';
import { getRowElement } from '../../runtime/data/rowElements.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { hide, showIf } from '../../runtime/page/visibility.ts';
import { store } from '../../runtime/store.ts';
import { reportStep } from '../../shell/analytics.ts';
import { followAction } from '../../shell/links/following.ts';
import { actionName } from '../../shell/navigation.ts';
import { drawIcon } from './shared/tiles.ts';

/** What the search finds of it. It looks into texts alone, so the encoded name answers to no word by chance. */
interface FoundEntry extends Pick<SearchEntry, 'moduleName' | 'keywords'> {
  leadsTo: { action: string };
}

const panel = 'search_toggle_main_div';
const results = 'searchList_list_div';
const noResult = 'nodata_img_main_div';

/** Takes over the services that the customer can search, the most important first. */
export async function OpenSrch(): Promise<void> {
  const { data, server } = fernlight;
  const entries = await fetchFor('searchFailed', fetchEntries);
  const field = searchField();
  // Who has gone on, or is only on his way back, gets them when the page has come.
  if (entries.length === 0 || !field) return;
  const inOrder = [...entries].sort((one, other) => Number(one.priority) - Number(other.priority));
  data.scrresp = {
    Searchitems: inOrder.map(
      ({ moduleName, moduleRedirect, keywords }): FoundEntry => ({
        moduleName,
        keywords,
        leadsTo: { action: actionName(moduleRedirect) ?? '' },
      }),
    ),
  };
  server.updateResponse();
  // A search paints what it finds, and the customer may have begun one: its rows belong to the records before these.
  if (field.value) searchServices(field);
}

async function fetchEntries(): Promise<SearchEntry[] | undefined> {
  if (!Qzr.searchModule) await fernlight.app.SearchMasterService();
  return Qzr.searchModule;
}

export function searchClick(): void {
  const field = searchField()!;
  field.value = '';
  hide(noResult);
  hide(results);
  openSheet(panel);
  field.focus();
}

const searchField = () => document.getElementById('searchinput') as HTMLInputElement | null;

/** Finds services by their name and by what customers call them. */
export function searchServices(field: HTMLInputElement): void {
  const text = field.value.trim();
  const isSearch = text.length >= 2;
  fernlight.util.searchRecords('searchList', isSearch ? text : '', 'keywords');
  sayFound('searchList', isSearch && Qzr.searchModule !== undefined);
  const found: FoundEntry[] = fernlight.data.scrdata.Searchitems ?? [];
  showIf(isSearch && found.length > 0, results);
  // While the services are on their way, nobody knows.
  showIf(isSearch && found.length === 0 && Qzr.searchModule !== undefined, noResult);
  found.forEach(({ leadsTo }, row) => {
    const element = getRowElement('searchList', row);
    if (element) drawIcon(element, leadsTo.action);
  });
}

/** An empty search has nothing to stay open for, unless its field has given way to the notice that its list is missing. */
export function onblurofsrch(field: HTMLInputElement): void {
  const isShown = field.offsetParent !== null;
  if (field.value === '' && isShown) closeSheet(panel);
}

export function onclickofsrchList(row: Element): void {
  const entry = recordOf<FoundEntry | null>(row);
  if (!entry) return;
  store('SEARCHCLICK', 'LandingPage');
  Qzr.VirtualDBDetails = null;
  const event = `search_${entry.moduleName}`;
  reportStep(event);
  closeSheet(panel);
  void followAction(entry.leadsTo.action);
}
