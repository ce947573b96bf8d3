/*
 * Connects the place search to the map for one kind of place. The kind is read once, when the
 * module loads, and then decides the search, the title and what the map is told. A tapped result
 * goes to the map together with that kind.
 */
import { recordOf } from '../../kit/list/list.ts';
import { type FoundPlace, placeSearch } from '../../kit/placeSearch/placeSearch.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { setText } from '../../runtime/page/text.ts';
import { returnToStart } from '../../shell/navigation/page.ts';
import { tell } from '../../shell/question.ts';
import { locator, placeFinder } from './shared/screens.ts';

/**
 * A customer who arrives without a kind searches for branches.
 */
const kind = placeFinder.given() ?? 'BRM';
const titles = { ATM: 'Find an ATM', BRM: 'Find a branch', CDM: 'Find a cash deposit machine' };

export const { FetchCITY, FetchBRANCH, FetchADDRESSbyPIN } = placeSearch({
  kind,
  unreachable: () => returnToStart(),
});

export const backPressed = wayBack({ screen: locator.screen });

export function LocateUrBranch_Shown(): void {
  setText('header_title', titles[kind]);
}

/** Shows the tapped place on the map. */
export function launchMAP(row: Element): void {
  const place = recordOf<FoundPlace>(row);
  // A place that lacks either coordinate can't be marked, so the customer stays with the list.
  if (place.LATTITUDE && place.LONGITUDE) locator.open({ kind, place });
  else void tell('PLQ-INFORMATION', `The map doesn't show ${place.NAME} yet. Its address is in the list.`);
}
