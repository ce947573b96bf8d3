/*
 * Lays out the payment of a scanned code or a link: the payee, the payment fields and the paying
 * account, then the confirmation and the result. The payee's spans and the notice are empty here,
 * and showLaunch fills them by id.
 */
import { Button } from '../../kit/button/Button.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Notice } from '../../kit/notice/Notice.tsx';
import { ConfirmView } from '../../kit/order/OrderScreen.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { View } from '../../kit/views/View.tsx';
import { PaidView } from './shared/PaidView.tsx';
import { PayerChooser } from './shared/PayerChooser.tsx';
import { PaymentFields } from './shared/PaymentFields.tsx';
import { proceed } from './UPI_SendMoney.ts';

export default (
  <Screen title="Scan & Pay">
    <View name="form" front footer={<Button run={proceed}>Proceed</Button>}>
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
