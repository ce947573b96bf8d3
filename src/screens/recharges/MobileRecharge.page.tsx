import { AccountChooser } from '../../kit/accounts/AccountChooser.tsx';
import { NetworkMark } from '../../kit/billers/NetworkMark.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { OrderScreen } from '../../kit/order/OrderScreen.tsx';
import { AfterResult } from '../../kit/result/ResultView.tsx';
import { RechargeFields } from './shared/RechargeFields.tsx';

export default (
  <OrderScreen
    title="Recharge"
    terms={<NetworkMark />}
    keep={
      <>
        <NetworkMark />
        <AfterResult verdicts={['success']}>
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
