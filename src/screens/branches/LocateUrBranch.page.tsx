/*
 * Lays out the place search, which hands a tapped result to `launchMAP`.
 */
import { Screen } from '../../kit/page/Screen.tsx';
import { PlaceSearch } from '../../kit/placeSearch/PlaceSearch.tsx';
import { launchMAP } from './LocateUrBranch.ts';

export default (
  <Screen title="Find a place" home={false}>
    <PlaceSearch choose={launchMAP} />
  </Screen>
);
