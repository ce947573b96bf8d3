/*
 * Lays out the saved favourites as a list, with one sheet for the details of whichever favourite
 * is opened. Tapping a row starts its payment directly, while the Details button fills and opens
 * the sheet, from which the favourite can be paid or removed. If loading fails, the list can retry
 * with the same method that loads the screen.
 */
import { Amount } from '../../kit/amount/Amount.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { HeaderButton, Screen } from '../../kit/page/Screen.tsx';
import { Sheet } from '../../kit/sheet/Sheet.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import {
  deleteFavourite,
  load_Favourites,
  NavigateToFavType,
  payFavourite,
  type ShownFavourite,
  ViewFavourite,
} from './Favourites.ts';

/**
 * Typed by the records that the script fills in, which add whom to the saved members.
 */
const favourite = fieldsOf<ShownFavourite>();

/**
 * The Pay button has an id because ViewFavourite hides it for kinds that can't be paid from here.
 * Remove is offered for each kind.
 */
export default (
  <Screen title="Favourites">
    <List
      id="fav_list"
      node="tbMbFavourite"
      iface="Favorite"
      empty={
        <EmptyState icon="favourite" title="No favourites yet">
          <p>Save a payment once you have made it. Next time it takes one tap from here.</p>
        </EmptyState>
      }
      retry={load_Favourites}
    >
      <ListRow
        title={<Text field={favourite.nickname} />}
        detail={<Text field={favourite.whom} />}
        value={<Amount field={favourite.amount} />}
        run={NavigateToFavType}
        tools={<HeaderButton icon="more" label="Details" run={ViewFavourite} />}
      />
    </List>
    <Sheet
      id="nickname_info_row_main_div"
      title="Favourite"
      titleId="favouriteName"
      footer={
        <>
          <Button look="secondary" run={deleteFavourite}>
            Remove
          </Button>
          <Button id="payFavourite" run={payFavourite}>
            Pay
          </Button>
        </>
      }
    >
      <Summary id="favouriteRows" />
    </Sheet>
  </Screen>
);
