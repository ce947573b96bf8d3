/*
 * Shows a bill of the electricity board that is already known, so the first view has no form, only
 * the bill and the account to pay from. Confirmation and result follow from the flow behind
 * `proceed`.
 */
import { AccountChooser } from '../../kit/accounts/AccountChooser.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { ConfirmView, OrderResult } from '../../kit/order/OrderScreen.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { View } from '../../kit/views/View.tsx';
import { proceed } from './TNEB.ts';

export default (
  <Screen title="Electricity bill">
    <View name="bill" front footer={<Button run={proceed}>Proceed</Button>}>
      <Summary id="boardBillRows" />
      <AccountChooser id="FromAccRow" title="Pay from" balance="Common" />
    </View>
    <ConfirmView />
    <OrderResult />
  </Screen>
);
