/*
 * Lays out the dashboard's service tiles as lists that hold no services of their own. `paintTiles`
 * in `menuGrids.ts` fills each list by its id and draws every tile from the label at the tile's
 * place in its row. A tap hands the tile to `run`, which finds the label by that same place.
 */
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { Icon } from '../../kit/icon/Icon.tsx';
import { List } from '../../kit/list/List.tsx';
import { type Operation, useActions } from '../../kit/page/actions.tsx';
import { Tile } from '../../kit/tiles/Tiles.tsx';
import { onclickofseeMore } from './menuEditor.ts';
import {
  clickPay,
  launchFromDeck,
  launchFromPayPanel,
  launchUserPreferences,
  type TileRow,
} from './menuGrids.ts';

const category = fieldsOf<TileRow>();

const iface = 'NewUserPreference';

/** The services that the customer uses most come first. */
export function QuickActions() {
  // The block starts hidden, and `arrangeTiles` shows it once there are rows to paint.
  return (
    <div id="user_preferences0_main_div" class="dispnone">
      <List id="quickActions" node="QuickActionRes" iface={iface}>
        <div class="service-grid first-services">
          <ServiceTiles count={8} run={launchUserPreferences} />
        </div>
      </List>
    </div>
  );
}

/**
 * One category can fill several sections: nine labels make rows of four, four and one, and
 * `tileRows` keeps the two full ones.
 */
export function Categories() {
  const seeMore = useActions({ run: onclickofseeMore });
  return (
    <div id="user_preferences1_main_div" class="dispnone">
      <List id="categories" node="userPreferenceRes" iface={iface}>
        <section class="category">
          <h2>
            <button type="button" class="category-head" {...seeMore}>
              <Text field={category.header} />
              <span class="category-all">See all</span>
            </button>
          </h2>
          <div class="service-grid">
            <ServiceTiles count={4} run={launchUserPreferences} />
          </div>
        </section>
      </List>
    </div>
  );
}

/** Within reach of the thumb: the button to pay, between the customer's four main services. */
export function Deck() {
  return (
    <nav id="NdFooter_main_div" class="deck" aria-label="Main places">
      <List id="bottomDeck" node="BottomDeck" iface={iface}>
        <div class="deck-tiles">
          <ServiceTiles count={4} run={launchFromDeck} />
        </div>
      </List>
      <button type="button" class="deck-pay" {...useActions({ run: clickPay })}>
        <Icon name="rupee" />
        Pay
      </button>
    </nav>
  );
}

export function PayTiles() {
  return (
    <List id="payDeck" node="BottomDeckPay" iface={iface}>
      <div class="service-grid pay-tiles">
        <ServiceTiles count={5} run={launchFromPayPanel} />
      </div>
    </List>
  );
}

interface TilesProps {
  /**
   * Must equal the row size that `tileRows` uses for the list, because it drops rows of any other
   * length.
   */
  count: number;
  run: Operation;
}

/** The tiles of one row. The bank arranges what they open. */
export function ServiceTiles({ count, run }: TilesProps) {
  // The tiles come without a wrapper, since `labelOf` counts a tile's place among its parent's
  // children.
  return Array.from({ length: count }, (_, place) => <Tile key={place} icon="service" run={run} />);
}
