import { AccountChooser } from '../../kit/accounts/AccountChooser';
import { NetworkMark } from '../../kit/billers/NetworkMark';
import { Button } from '../../kit/button/Button';
import { OrderScreen } from '../../kit/order/OrderScreen';
import { AfterResult } from '../../kit/result/ResultView';
import { RechargeFields } from './shared/RechargeFields';

export default (
  <OrderScreen
    title="Recharge"
    home={false}
    terms={<NetworkMark />}
    keep={
      <>
        <NetworkMark />
        <AfterResult looks={['success']}>
          <Button look="quiet" icon="recharge" run="restart">
            Another recharge
          </Button>
        </AfterResult>
      </>
    }
  >
    <RechargeFields />
    <AccountChooser id="FromAccRow" title="Pay from" hidden />
  </OrderScreen>
);
