import { AccountChooser } from '../../kit/accounts/AccountChooser';
import { NetworkMark } from '../../kit/billers/NetworkMark';
import { Button } from '../../kit/button/Button';
import { OrderScreen } from '../../kit/order/OrderScreen';
import { AfterResult } from '../../kit/result/ResultView';
import { RechargeFields } from './shared/RechargeFields';

export default (
  <OrderScreen
    title="Recharge"
    terms={<NetworkMark />}
    keep={
      <>
        <NetworkMark />
        <AfterResult looks={['success']}>
          <Button id="SetFav_col" look="quiet" icon="favourite" run="newFavouriteSet">
            Add to favourites
          </Button>
          <Button look="quiet" icon="recharge" run="anotherRecharge">
            Another recharge
          </Button>
        </AfterResult>
      </>
    }
  >
    <RechargeFields />
    <AccountChooser id="FromAccRow" title="Pay from" />
  </OrderScreen>
);
