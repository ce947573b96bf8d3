import { recordOf } from '../../kit/list/list';
import { type FoundPlace, placeSearch } from '../../kit/placeSearch/placeSearch';
import { wayBack } from '../../kit/views/wayBack';
import { fernlight } from '../../runtime/namespace';
import { setText } from '../../runtime/page/text';
import { store } from '../../runtime/store';
import { chosenKind, mapScreen } from './shared/locator';

const kind = chosenKind() ?? 'BRM';
const titles = { ATM: 'Find an ATM', BRM: 'Find a branch', CDM: 'Find a cash deposit machine' };

export const { FetchCITY, FetchBRANCH, FetchADDRESSbyPIN } = placeSearch({
  kind,
  unreachable: () => fernlight.app.commonLaunchFirstPage(),
});

export const backPressed = wayBack({ screen: mapScreen });

export function LocateUrBranch_Shown(): void {
  fernlight.app.appUtilitiesInit();
  setText('header_title', titles[kind]);
}

/** Shows the tapped place on the map. */
export function launchMAP(row: Element): void {
  const { NAME, LATTITUDE, LONGITUDE } = recordOf(row) as unknown as FoundPlace;
  store('MAPDETAILS', JSON.stringify({ NAME, LATTITUDE, LONGITUDE }));
  fernlight.util.launchScreen(mapScreen, 9);
}
