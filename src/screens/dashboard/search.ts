import type { SearchEntry } from '../../bank/dashboard.ts';
import { fetchFor } from '../../kit/emptyState/loadFailure.ts';
import { fillList, recordOf, sayFound } from '../../kit/list/list.ts';
import { closeSheet, openSheet } from '../../kit/sheet/sheet.ts';
import { getRowElement } from '../../runtime/data/rowElements.ts';
import { holds } from '../../runtime/data/search.ts';
import { hide, showIf } from '../../runtime/page/visibility.ts';
import { reportStep } from '../../shell/analytics.ts';
import { actionName } from '../../shell/links/actions.ts';
import { followAction } from '../../shell/links/following.ts';
import { fetchSearchedServices, search } from './shared/searchMaster.ts';
import { drawIcon } from './shared/tiles.ts';

const panel: ElementId = 'search_toggle_main_div';
const results: ElementId = 'searchList_list_div';
const noResult: ElementId = 'nodata_img_main_div';

/** A service that the bank lets customers search. */
export interface SearchedService {
  moduleName: string;
  keywords: string;
  action: string;
}
let services: SearchedService[] = [];

/** Loads the services that the customer can search, the most important first. */
export async function loadSearch(): Promise<void> {
  const entries = await fetchFor('searchFailed', fetchEntries);
  const field = searchField();
  // If the customer has left, or the page isn't here yet, the page loads them when it opens.
  if (!field) return;
  services = [...entries]
    .sort((one, other) => Number(one.priority) - Number(other.priority))
    .map(({ moduleRedirect, ...entry }) => ({ ...entry, action: actionName(moduleRedirect) ?? '' }));
  // The customer may have begun a search.
  if (field.value) searchServices(field);
}

async function fetchEntries(): Promise<SearchEntry[] | undefined> {
  if (!search.searchModule) await fetchSearchedServices();
  return search.searchModule;
}

export function searchClick(): void {
  const field = searchField()!;
  field.value = '';
  hide(noResult, results);
  openSheet(panel);
  field.focus();
}

const searchField = () => document.getElementById('searchinput') as HTMLInputElement | null;

export function searchServices(field: HTMLInputElement): void {
  const text = field.value.trim();
  const isSearch = text.length >= 2 && QzrPattern.alphaNumeric.test(text);
  const isFound = ({ moduleName, keywords }: SearchedService) =>
    holds(moduleName, text) || holds(keywords, text);
  const found = isSearch ? services.filter(isFound) : [];
  fillList('searchList', found);
  // While the services are loading, nobody knows.
  const isKnown = isSearch && search.searchModule !== undefined;
  sayFound('searchList', isKnown);
  showIf(found.length > 0, results);
  showIf(isKnown && found.length === 0, noResult);
  found.forEach(({ action }, row) => {
    drawIcon(getRowElement('searchList', row)!, action);
  });
}

/** Closes an empty search, unless its field is hidden by the notice that the list is missing. */
export function onblurofsrch(field: HTMLInputElement): void {
  const isShown = field.offsetParent !== null;
  if (field.value === '' && isShown) closeSheet(panel);
}

export function onclickofsrchList(row: Element): void {
  const entry = recordOf<SearchedService | null>(row);
  if (!entry) return;
  const event = `search_${entry.moduleName}`;
  reportStep(event);
  closeSheet(panel);
  void followAction(entry.action);
}

export { loadSearch as OpenSrch };
