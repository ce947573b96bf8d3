/*
 * Lays out the payment of a partner's order. The form shows the order in portalOrder and the
 * account to pay from; after it come views to confirm and to authorise, where the card payment has
 * one for the result.
 */
import { AccountChooser } from '../../kit/accounts/AccountChooser';
import { AuthoriseView } from '../../kit/authorise/AuthoriseView';
import { Button } from '../../kit/button/Button';
import { ConfirmView } from '../../kit/order/OrderScreen';
import { Screen } from '../../kit/page/Screen';
import { Summary } from '../../kit/summary/Summary';
import { View } from '../../kit/views/View';

export default (
  <Screen title="Pay your order">
    <View name="form" front footer={<Button run="proceed">Proceed</Button>}>
      <Summary id="portalOrder" />
      <AccountChooser id="FromAccRow" title="Pay from" />
    </View>
    <ConfirmView />
    <AuthoriseView />
  </Screen>
);
