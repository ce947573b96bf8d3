import { AuthoriseView } from '../../kit/authorise/AuthoriseView';
import { NetworkMark } from '../../kit/billers/BillerFields';
import { Button } from '../../kit/button/Button';
import { ConfirmView } from '../../kit/order/OrderScreen';
import { Screen } from '../../kit/page/Screen';
import { ResultView } from '../../kit/result/ResultView';
import { View } from '../../kit/views/View';
import { RegistrationFields } from './shared/RegistrationFields';

export default (
  <Screen title="Add Biller">
    <View name="form" front footer={<Button run="proceed">Proceed</Button>}>
      <RegistrationFields schedule />
    </View>
    <ConfirmView>
      <NetworkMark />
    </ConfirmView>
    <AuthoriseView />
    <ResultView
      buttons={[
        { label: 'Try again', run: 'backConf', after: ['failure'] },
        { label: 'Add another biller', run: 'addAnotherBiller', after: ['success'] },
        { label: 'Manage billers', run: 'backmanage' },
      ]}
    >
      <NetworkMark />
    </ResultView>
  </Screen>
);
