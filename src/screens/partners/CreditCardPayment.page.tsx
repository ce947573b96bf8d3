/*
 * Lays out the payment of a card bill as a form, a confirmation and a result. The scripts fill the
 * bill and the accounts by the ids cardBill and FromAccRow, so these must stay the same on both
 * sides. Buttons name their operations as strings.
 */
import { AccountChooser } from '../../kit/accounts/AccountChooser.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { ConfirmView } from '../../kit/order/OrderScreen.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { ResultView } from '../../kit/result/ResultView.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { View } from '../../kit/views/View.tsx';

export default (
  <Screen title="Pay credit card">
    <View name="form" front footer={<Button run="proceed">Proceed</Button>}>
      <Summary id="cardBill" />
      <AccountChooser id="FromAccRow" title="Pay from" />
    </View>
    <ConfirmView />
    <ResultView
      buttons={[
        { label: 'To my card', run: 'CCMValidateCustIDAPI', after: ['success'] },
        { label: 'Done', run: 'leave' },
      ]}
    />
  </Screen>
);
