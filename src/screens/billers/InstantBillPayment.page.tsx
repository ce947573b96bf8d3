import { NetworkMark } from '../../kit/billers/NetworkMark.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { FavouriteName } from '../../kit/favourites/FavouriteName.tsx';
import { ConfirmView } from '../../kit/order/OrderScreen.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { AfterResult } from '../../kit/result/ResultView.tsx';
import { BillResult, BillViews } from './shared/BillViews.tsx';

export default (
  <Screen title="Instant Bill Payment">
    <BillViews />
    <ConfirmView>
      <NetworkMark />
    </ConfirmView>
    <BillResult
      keep={
        <AfterResult verdicts={['success']}>
          <Button id="SetFav_col" look="quiet" icon="favourite" run="newFavouriteSet">
            Add to favourites
          </Button>
        </AfterResult>
      }
    />
    <FavouriteName />
  </Screen>
);
