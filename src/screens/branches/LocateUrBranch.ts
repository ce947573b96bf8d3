import { recordOf } from '../../kit/list/list.ts';
import { type FoundPlace, placeSearch } from '../../kit/placeSearch/placeSearch.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { setText } from '../../runtime/page/text.ts';
import { store } from '../../runtime/store.ts';
import { commonLaunchFirstPage } from '../../shell/page.ts';
import { tell } from '../../shell/question.ts';
import { openScreen } from '../../shell/screens.ts';
import { chosenKind, mapScreen } from './shared/locator.ts';

const kind = chosenKind() ?? 'BRM';
const titles = { ATM: 'Find an ATM', BRM: 'Find a branch', CDM: 'Find a cash deposit machine' };

export const { FetchCITY, FetchBRANCH, FetchADDRESSbyPIN } = placeSearch({
  kind,
  unreachable: () => commonLaunchFirstPage(),
});

export const backPressed = wayBack({ screen: mapScreen });

export function LocateUrBranch_Shown(): void {
  setText('header_title', titles[kind]);
}

/** Shows the tapped place on the map. */
export function launchMAP(row: Element): void {
  const { NAME, LATTITUDE, LONGITUDE } = recordOf<FoundPlace>(row);
  if (!LATTITUDE || !LONGITUDE) {
    void tell('PLQ-INFORMATION', `The map doesn't show ${NAME} yet. Its address is in the list.`);
    return;
  }
  store('MAPDETAILS', JSON.stringify({ NAME, LATTITUDE, LONGITUDE }));
  openScreen(mapScreen);
}
