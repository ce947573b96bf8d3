import { AccountChooser } from '../../kit/accounts/AccountChooser.tsx';
import { NetworkMark } from '../../kit/billers/NetworkMark.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { OrderScreen } from '../../kit/order/OrderScreen.tsx';
import { AfterResult } from '../../kit/result/ResultView.tsx';
import { RechargeFields } from './shared/RechargeFields.tsx';

export default (
  <OrderScreen
    title="Recharge"
    beforeLogin
    terms={<NetworkMark />}
    keep={
      <>
        <NetworkMark />
        <AfterResult verdicts={['success']}>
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
