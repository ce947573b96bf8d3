import type { Favourite } from '../../bank/favourites.ts';
import { Amount } from '../../kit/amount/Amount.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Section } from '../../kit/section/Section.tsx';
import {
  getFavorites,
  getRechargeDetails,
  launchMobileRecharge,
  launchRechargeTransactions,
} from './FavoriteRecharges.ts';

const favourite = fieldsOf<Favourite>();

export default (
  <Screen title="Recharge" footer={<Button run={launchMobileRecharge}>New recharge</Button>}>
    <ListRow
      icon="history"
      title="Past recharges"
      detail="All the recharges you have made"
      run={launchRechargeTransactions}
    />
    <Section title="Your favourites">
      <List
        id="favouriteRecharges"
        node="favoRechQuery"
        iface="Favorite"
        retry={getFavorites}
        empty={
          <EmptyState icon="favourite" title="No favourites yet">
            <p>Save a recharge after you have paid it, and repeat it here with a tap.</p>
          </EmptyState>
        }
      >
        <ListRow
          icon="recharge"
          title={<Text field={favourite.toaccount} />}
          detail={<Text field={favourite.field2} />}
          value={<Amount field={favourite.amount} />}
          run={getRechargeDetails}
        />
      </List>
    </Section>
  </Screen>
);
