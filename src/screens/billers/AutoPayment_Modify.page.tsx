import { AuthoriseView } from '../../kit/authorise/AuthoriseView';
import { NetworkMark } from '../../kit/billers/BillerFields';
import { Button } from '../../kit/button/Button';
import { ConfirmView } from '../../kit/order/OrderScreen';
import { Screen } from '../../kit/page/Screen';
import { ResultView } from '../../kit/result/ResultView';
import { View } from '../../kit/views/View';
import { RegisteredBillers } from './shared/RegisteredBillers';
import { RegistrationFields } from './shared/RegistrationFields';

export default (
  <Screen title="Modify Billers">
    <View name="list" front>
      <RegisteredBillers run="chooseRegistration" />
    </View>
    <View name="form" footer={<Button run="proceed">Proceed</Button>}>
      <RegistrationFields />
    </View>
    <ConfirmView>
      <NetworkMark />
    </ConfirmView>
    <AuthoriseView />
    <ResultView
      buttons={[
        { label: 'Try again', run: 'editAutoBiller', after: ['failure'] },
        { label: 'Done', run: 'leave' },
      ]}
    >
      <NetworkMark />
    </ResultView>
  </Screen>
);
