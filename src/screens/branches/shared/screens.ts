import type { PlaceKind } from '../../../bank/branches.ts';
import type { SavedDate } from '../../../bank/specialDates.ts';
import type { FoundPlace } from '../../../kit/placeSearch/placeSearch.ts';
import { fernlight } from '../../../runtime/namespace.ts';
import { screenWith } from '../../../shell/given.ts';

/** One kind of phone can't draw maps in a page. */
const map = fernlight.data.devicetype === 'WIN8.1PHONE' ? 'LocatorWindows' : 'LocatorMenu';

/** Shows a place that was found in the search, or else what is near the phone. */
export const locator = screenWith<{ kind: PlaceKind; place?: FoundPlace }>(map);
export const placeFinder = screenWith<PlaceKind>('LocateUrBranch');

export interface DateKind {
  category: string;
  subcategory: string;
}
export const newDate = screenWith<DateKind>('Add_Special_Dates');
/** Keeps the selected category, with which customers continue after a new date. */
export const newDateKinds = screenWith<string | undefined>('SpecialDate_CategoryList');
export const savedDates = screenWith<SavedDate[]>('View_Special_Dates');
