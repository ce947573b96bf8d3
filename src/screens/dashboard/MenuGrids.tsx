import { Text } from '../../kit/form/Text.tsx';
import { Icon } from '../../kit/icon/Icon.tsx';
import { List } from '../../kit/list/List.tsx';
import { useActions } from '../../kit/page/actions.tsx';

const iface = 'NewUserPreference';

/** The services that the customer uses most come first. */
export function QuickActions() {
  return (
    <div id="user_preferences0_main_div" class="dispnone">
      <List id="quickActions" node="QuickActionRes" iface={iface}>
        <div class="service-grid first-services">
          <ServiceTiles field="quickActionText" count={8} run="launchUserPreferences" />
        </div>
      </List>
    </div>
  );
}

export function Categories() {
  const seeMore = useActions({ run: 'onclickofseeMore' });
  return (
    <div id="user_preferences1_main_div" class="dispnone">
      <List id="categories" node="userPreferenceRes" iface={iface}>
        <section class="category">
          <h2>
            <button type="button" class="category-head" {...seeMore}>
              <Text field="header" />
              <span class="category-all">See all</span>
            </button>
          </h2>
          <div class="service-grid">
            <ServiceTiles field="dashboardDisplay" count={4} run="launchUserPreferences" />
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
          <ServiceTiles field="BottomDeckText" count={4} run="launchFromDeck" />
        </div>
      </List>
      <button type="button" class="deck-pay" {...useActions({ run: 'clickPay' })}>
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
        <ServiceTiles field="BottomDeckPayText" count={5} run="launchFromPayPanel" />
      </div>
    </List>
  );
}

interface TilesProps {
  /** Fields of the texts, without their number. */
  field: string;
  count: number;
  run: string;
}

export function ServiceTiles({ field, count, run }: TilesProps) {
  const actions = useActions({ run });
  return (
    <>
      {Array.from({ length: count }, (_, tile) => (
        <button key={field + tile} type="button" class="tile landingPCol" {...actions}>
          <Icon name="service" />
          <Text field={field + (tile + 1)} />
        </button>
      ))}
    </>
  );
}
