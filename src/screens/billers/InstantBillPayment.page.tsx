import { AuthoriseView } from '../../kit/authorise/AuthoriseView';
import { NetworkMark } from '../../kit/billers/NetworkMark';
import { Button } from '../../kit/button/Button';
import { FavouriteName } from '../../kit/favourites/FavouriteName';
import { ConfirmView } from '../../kit/order/OrderScreen';
import { Screen } from '../../kit/page/Screen';
import { AfterResult } from '../../kit/result/ResultView';
import { BillResult, BillViews } from './shared/BillViews';

export default (
  <Screen title="Instant Bill Payment">
    <BillViews />
    <ConfirmView>
      <NetworkMark />
    </ConfirmView>
    <AuthoriseView />
    <BillResult
      keep={
        <AfterResult looks={['success']}>
          <Button id="SetFav_col" look="quiet" icon="favourite" run="newFavouriteSet">
            Add to favourites
          </Button>
        </AfterResult>
      }
    />
    <FavouriteName />
  </Screen>
);
