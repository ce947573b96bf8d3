/*
 * Offers the phone search and a row for each kind of place. A tapped row looks up the places
 * nearby and shows them on the phone's own map.
 */
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { PhoneSearch } from '../../kit/map/PhoneSearch.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { setAtmData, setBranchData, setCdmData } from './LocatorWindows.ts';

export default (
  <Screen title="Near you" home={false}>
    <PhoneSearch />
    <ListRow icon="atm" title="ATMs" run={setAtmData} />
    <ListRow icon="account" title="Branches" run={setBranchData} />
    <ListRow icon="deposit" title="Cash deposit" run={setCdmData} />
  </Screen>
);
