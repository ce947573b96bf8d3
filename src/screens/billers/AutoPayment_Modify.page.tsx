import { AuthoriseView } from '../../kit/authorise/AuthoriseView';
import { NetworkMark } from '../../kit/billers/NetworkMark';
import { Button } from '../../kit/button/Button';
import { ConfirmView } from '../../kit/order/OrderScreen';
import { HeaderButton, Screen } from '../../kit/page/Screen';
import { ResultView } from '../../kit/result/ResultView';
import { View } from '../../kit/views/View';
import { RegisteredBillers } from './shared/RegisteredBillers';
import { RegistrationFields } from './shared/RegistrationFields';

export default (
  <Screen title="Modify Billers">
    <View
      name="list"
      front
      footer={
        <Button look="secondary" run="viewBills">
          Show bills
        </Button>
      }
    >
      <RegisteredBillers
        run="chooseRegistration"
        tools={<HeaderButton icon="delete" label="Delete" run="deleteRegistered" />}
      />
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
