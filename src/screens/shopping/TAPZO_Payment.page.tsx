/*
 * Shows the order with a choice of the account to pay from, then a view to confirm. The loader
 * paints `portalOrder`, and `proceed` takes the flow on from the form.
 */
import { AccountChooser } from '../../kit/accounts/AccountChooser.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { ConfirmView } from '../../kit/order/OrderScreen.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { View } from '../../kit/views/View.tsx';
import { proceed } from './TAPZO_Payment.ts';

export default (
  <Screen title="Pay your order">
    <View name="form" front footer={<Button run={proceed}>Proceed</Button>}>
      <Summary id="portalOrder" />
      <AccountChooser id="FromAccRow" title="Pay from" />
    </View>
    <ConfirmView />
  </Screen>
);
