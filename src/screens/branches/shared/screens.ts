import type { PlaceKind } from '../../../bank/branches.ts';
import type { FoundPlace } from '../../../kit/placeSearch/placeSearch.ts';
import { fernlight } from '../../../runtime/namespace.ts';
import { screenWith } from '../../../shell/navigation/given.ts';

/** One kind of phone can't draw maps in a page. */
const map = fernlight.data.devicetype === 'WIN8.1PHONE' ? 'LocatorWindows' : 'LocatorMenu';

/** Shows a place that was found in the search, or else what is near the phone. */
export const locator = screenWith<{ kind: PlaceKind; place?: FoundPlace }>(map);
export const placeFinder = screenWith<PlaceKind>('LocateUrBranch');
