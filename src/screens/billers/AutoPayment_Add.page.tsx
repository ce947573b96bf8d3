import { AuthoriseView } from '../../kit/authorise/AuthoriseView';
import { NetworkMark } from '../../kit/billers/BillerFields';
import { Button } from '../../kit/button/Button';
import { ConfirmView } from '../../kit/order/OrderScreen';
import { HeaderButton, Screen } from '../../kit/page/Screen';
import { ResultView } from '../../kit/result/ResultView';
import { Tabs } from '../../kit/tabs/Tabs';
import { View } from '../../kit/views/View';
import { RegisteredBillers } from './shared/RegisteredBillers';
import { RegistrationFields } from './shared/RegistrationFields';

export default (
  <Screen title="Add Auto Pay Billers">
    <View
      name="form"
      front
      head={
        <Tabs
          label="Billers"
          tabs={[
            { id: 'newTab', label: 'New biller', panel: 'newPanel' },
            { id: 'registeredTab', label: 'Your billers', panel: 'registeredPanel' },
          ]}
          run="tabTurned"
        />
      }
      footer={
        <>
          <Button id="proceedButton" run="proceed">
            Proceed
          </Button>
          <Button id="billsButton" hidden run="viewBills">
            View bills
          </Button>
        </>
      }
    >
      <div id="newPanel">
        <RegistrationFields automatic />
      </div>
      <div id="registeredPanel" class="dispnone">
        <RegisteredBillers tools={<HeaderButton icon="delete" label="Delete" run="deleteRegistered" />} />
      </div>
    </View>
    <ConfirmView>
      <NetworkMark />
    </ConfirmView>
    <AuthoriseView />
    <ResultView
      buttons={[
        { label: 'Try again', run: 'backConf', after: ['failure'] },
        { label: 'Add another biller', run: 'restart', after: ['success'] },
        { label: 'Done', run: 'leave' },
      ]}
    >
      <NetworkMark />
    </ResultView>
  </Screen>
);
