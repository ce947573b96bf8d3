import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { Tile, Tiles } from '../../kit/tiles/Tiles.tsx';
import { View } from '../../kit/views/View.tsx';

/** First the category of a date, then its kind within the category. */
export function DateKinds() {
  return (
    <>
      <View name="categories" front>
        <Tiles id="dateCategories">
          <Tile icon="anniversary" run="addinitClickEventCat">
            Anniversary
          </Tile>
          <Tile icon="birthday" run="addinitClickEventCat">
            Birthday
          </Tile>
          <Tile icon="schedule" run="addinitClickEventCat">
            Due Date
          </Tile>
          <Tile icon="rupee" run="addinitClickEventCat">
            Payment
          </Tile>
        </Tiles>
      </View>
      <View name="subcategories">
        <Tiles id="subcategories" />
        <EmptyState id="noSubcategories" hidden icon="calendar" title="Nothing to choose from at the moment">
          <p>Please try again later.</p>
        </EmptyState>
      </View>
    </>
  );
}
