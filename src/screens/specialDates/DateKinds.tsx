/*
 * Offers the categories, then the kinds within the chosen one. The categories are fixed here,
 * while `FetchSubcategory` puts in the tiles of the second view or uncovers its empty state. The
 * text of a tile is also its value: `nameOn` reads it, and it goes to the bank as `CatName`, so a
 * new label would change the request.
 */
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import type { Operation } from '../../kit/page/actions.tsx';
import { Tile, Tiles } from '../../kit/tiles/Tiles.tsx';
import { View } from '../../kit/views/View.tsx';

/** First the category of a date, which `choose` opens, then its kind within the category. */
export function DateKinds({ choose }: { choose: Operation }) {
  return (
    <>
      <View name="categories" front>
        <Tiles id="dateCategories">
          <Tile icon="anniversary" run={choose}>
            Anniversary
          </Tile>
          <Tile icon="birthday" run={choose}>
            Birthday
          </Tile>
          <Tile icon="schedule" run={choose}>
            Due Date
          </Tile>
          <Tile icon="rupee" run={choose}>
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
