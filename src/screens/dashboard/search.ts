import type { SearchEntry } from '../../bank/dashboard.ts';
import { fetchFor } from '../../kit/emptyState/loadFailure.ts';
import { recordOf, sayFound } from '../../kit/list/list.ts';
import { closeSheet, openSheet } from '../../kit/sheet/sheet.ts';
import { getRowElement } from '../../runtime/data/rowElements.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { hide, showIf } from '../../runtime/page/visibility.ts';
import { reportStep } from '../../shell/analytics.ts';
import { followAction } from '../../shell/links/following.ts';
import { actionName } from '../../shell/navigation.ts';
import { SearchMasterService, search } from './shared/searchMaster.ts';
import { drawIcon } from './shared/tiles.ts';

/** A service in the search results. The search reads only text fields, so a nested action name never matches. */
interface FoundEntry extends Pick<SearchEntry, 'moduleName' | 'keywords'> {
  leadsTo: { action: string };
}

const panel = 'search_toggle_main_div';
const results = 'searchList_list_div';
const noResult = 'nodata_img_main_div';

/** Loads the services that the customer can search, the most important first. */
export async function OpenSrch(): Promise<void> {
  const { data, server } = fernlight;
  const entries = await fetchFor('searchFailed', fetchEntries);
  const field = searchField();
  // If the customer has left, or the page isn't here yet, the page loads them when it opens.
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
  // The customer may have begun a search, whose rows still belong to the old records.
  if (field.value) searchServices(field);
}

async function fetchEntries(): Promise<SearchEntry[] | undefined> {
  if (!search.searchModule) await SearchMasterService();
  return search.searchModule;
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
  sayFound('searchList', isSearch && search.searchModule !== undefined);
  const found: FoundEntry[] = fernlight.data.scrdata.Searchitems ?? [];
  showIf(isSearch && found.length > 0, results);
  // While the services are loading, nobody knows.
  showIf(isSearch && found.length === 0 && search.searchModule !== undefined, noResult);
  found.forEach(({ leadsTo }, row) => {
    const element = getRowElement('searchList', row);
    if (element) drawIcon(element, leadsTo.action);
  });
}

/** Closes an empty search, unless its field is hidden by the notice that the list is missing. */
export function onblurofsrch(field: HTMLInputElement): void {
  const isShown = field.offsetParent !== null;
  if (field.value === '' && isShown) closeSheet(panel);
}

export function onclickofsrchList(row: Element): void {
  const entry = recordOf<FoundEntry | null>(row);
  if (!entry) return;
  const event = `search_${entry.moduleName}`;
  reportStep(event);
  closeSheet(panel);
  void followAction(entry.leadsTo.action);
}
