import { AccountChooser } from '../../kit/accounts/AccountChooser';
import { AuthoriseView } from '../../kit/authorise/AuthoriseView';
import { Button } from '../../kit/button/Button';
import { ConfirmView } from '../../kit/order/OrderScreen';
import { Screen } from '../../kit/page/Screen';
import { ResultView } from '../../kit/result/ResultView';
import { Summary } from '../../kit/summary/Summary';
import { View } from '../../kit/views/View';

export default (
  <Screen title="Pay credit card">
    <View name="form" front footer={<Button run="proceed">Proceed</Button>}>
      <Summary id="cardBill" />
      <AccountChooser id="FromAccRow" title="Pay from" />
    </View>
    <ConfirmView />
    <AuthoriseView />
    <ResultView
      buttons={[
        { label: 'To my card', run: 'CCMValidateCustIDAPI', after: ['success'] },
        { label: 'Try again', run: 'restart', after: ['failure'] },
        { label: 'Done', run: 'leave' },
      ]}
    />
  </Screen>
);
