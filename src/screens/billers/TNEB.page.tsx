import { AccountChooser } from '../../kit/accounts/AccountChooser';
import { AuthoriseView } from '../../kit/authorise/AuthoriseView';
import { Button } from '../../kit/button/Button';
import { ConfirmView, OrderResult } from '../../kit/order/OrderScreen';
import { Screen } from '../../kit/page/Screen';
import { Summary } from '../../kit/summary/Summary';
import { View } from '../../kit/views/View';

export default (
  <Screen title="Electricity bill">
    <View name="bill" front footer={<Button run="proceed">Proceed</Button>}>
      <Summary id="boardBillRows" />
      <AccountChooser id="FromAccRow" title="Pay from" />
    </View>
    <ConfirmView />
    <AuthoriseView />
    <OrderResult />
  </Screen>
);
