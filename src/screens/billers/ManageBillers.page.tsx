import { AuthoriseView } from '../../kit/authorise/AuthoriseView';
import { NetworkMark } from '../../kit/billers/NetworkMark';
import { ConfirmView } from '../../kit/order/OrderScreen';
import { Screen } from '../../kit/page/Screen';
import { AdditionResult } from './AdditionResult';
import { BillerTabs } from './BillerTabs';
import { RegistrationFields } from './shared/RegistrationFields';

export default (
  <Screen title="Manage Billers">
    <BillerTabs run="addRegistration" list={{ run: 'viewDetailsofBiller' }}>
      <RegistrationFields autopay="never" />
    </BillerTabs>
    <ConfirmView>
      <NetworkMark />
    </ConfirmView>
    <AuthoriseView />
    <AdditionResult leave={{ label: 'Done', run: 'leave' }} />
  </Screen>
);
