import { Button } from '../../kit/button/Button';
import { ListRow } from '../../kit/listRow/ListRow';
import { Notice } from '../../kit/notice/Notice';
import { ConfirmView } from '../../kit/order/OrderScreen';
import { Screen } from '../../kit/page/Screen';
import { View } from '../../kit/views/View';
import { PaidView } from './shared/PaidView';
import { PayerChooser } from './shared/PayerChooser';
import { PaymentFields } from './shared/PaymentFields';

export default (
  <Screen title="Scan & Pay">
    <View name="form" front footer={<Button run="proceed">Proceed</Button>}>
      <ListRow icon="payee" title={<span id="payeeName" />} detail={<span id="payeeAddress" />} />
      <PaymentFields />
      <PayerChooser />
    </View>
    <ConfirmView>
      <Notice textId="payNotice" />
    </ConfirmView>
    <PaidView />
  </Screen>
);
