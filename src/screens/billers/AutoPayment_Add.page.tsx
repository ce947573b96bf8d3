import { AuthoriseView } from '../../kit/authorise/AuthoriseView';
import { NetworkMark } from '../../kit/billers/NetworkMark';
import { ConfirmView } from '../../kit/order/OrderScreen';
import { HeaderButton, Screen } from '../../kit/page/Screen';
import { AdditionResult } from './AdditionResult';
import { BillerTabs } from './BillerTabs';
import { RegistrationFields } from './shared/RegistrationFields';

export default (
  <Screen title="Add Auto Pay Billers">
    <BillerTabs
      run="proceed"
      list={{ tools: <HeaderButton icon="delete" label="Delete" run="deleteRegistered" /> }}
    >
      <RegistrationFields autopay="always" />
    </BillerTabs>
    <ConfirmView>
      <NetworkMark />
    </ConfirmView>
    <AuthoriseView />
    <AdditionResult leave={{ label: 'Done', run: 'leave' }} />
  </Screen>
);
