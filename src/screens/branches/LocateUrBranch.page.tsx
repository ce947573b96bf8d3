import { Screen } from '../../kit/page/Screen.tsx';
import { PlaceSearch } from '../../kit/placeSearch/PlaceSearch.tsx';

export default (
  <Screen title="Find a place" home={false}>
    <PlaceSearch choose="launchMAP" />
  </Screen>
);
