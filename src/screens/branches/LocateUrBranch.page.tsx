import { Screen } from '../../kit/page/Screen';
import { PlaceSearch } from '../../kit/placeSearch/PlaceSearch';

export default (
  <Screen title="Find a place" home={false}>
    <PlaceSearch choose="launchMAP" />
  </Screen>
);
