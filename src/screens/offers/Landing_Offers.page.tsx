import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { List } from '../../kit/list/List.tsx';
import { useActions } from '../../kit/page/actions.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { PromotionPicture } from '../../kit/promotions/Picture.tsx';
import { PromotionDetails } from '../../shell/links/promotions.ts';
import { load_Landing_Offers } from './Landing_Offers.ts';

export default (
  <Screen title="Offers">
    <List
      id="offers"
      node="offers"
      iface="PromoDisplayFetch"
      empty={
        <EmptyState icon="offer" title="No offers at the moment">
          <p>New offers from your bank will appear here.</p>
        </EmptyState>
      }
      retry={load_Landing_Offers}
    >
      <Offer />
    </List>
  </Screen>
);

function Offer() {
  return (
    <button
      type="button"
      class="promotion offer"
      {...useActions({ run: PromotionDetails, with: ['OFFERFORYOU'] })}
    >
      <PromotionPicture field="imageUrl" />
    </button>
  );
}
