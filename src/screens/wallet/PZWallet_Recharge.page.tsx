import { AccountChooser } from '../../kit/accounts/AccountChooser';
import { Button } from '../../kit/button/Button';
import { RecordChooser } from '../../kit/carousel/RecordChooser';
import { Field } from '../../kit/field/Field';
import { OrderScreen } from '../../kit/order/OrderScreen';
import { AfterResult } from '../../kit/result/ResultView';
import { WalletCardFace } from './shared/WalletCardFace';

export default (
  <OrderScreen
    title="Top up wallet"
    keep={
      <AfterResult looks={['success']}>
        <Button look="quiet" icon="recharge" run="restart">
          Another top-up
        </Button>
      </AfterResult>
    }
  >
    <RecordChooser
      id="toppedCard"
      title="Top up"
      names={['cardName', 'cardId']}
      node="selectedCard"
      iface="WalletRecharge"
    >
      <WalletCardFace />
    </RecordChooser>
    <AccountChooser id="FromAccRow" title="Pay from" />
    <Field id="rechargeAmount" kind="amount" label="Amount" maxlength={12} hint={<span id="ftLimit" />} />
  </OrderScreen>
);
