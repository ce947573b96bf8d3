import { AuthoriseView } from '../../kit/authorise/AuthoriseView';
import { NetworkMark } from '../../kit/billers/NetworkMark';
import { Button } from '../../kit/button/Button';
import { ConfirmView } from '../../kit/order/OrderScreen';
import { Screen } from '../../kit/page/Screen';
import { View } from '../../kit/views/View';
import { AdditionResult } from './AdditionResult';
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
    <AdditionResult leave={{ label: 'Manage billers', run: 'backmanage' }} />
  </Screen>
);
