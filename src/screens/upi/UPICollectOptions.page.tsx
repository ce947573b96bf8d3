import { AccountChooser } from '../../kit/accounts/AccountChooser.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { ConfirmView } from '../../kit/order/OrderScreen.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Tabs } from '../../kit/tabs/Tabs.tsx';
import { View } from '../../kit/views/View.tsx';
import { RequestFields } from './RequestFields.tsx';
import { RequestResult } from './RequestResult.tsx';
import { SavedPayees } from './SavedPayees.tsx';
import { UpiIdField } from './UpiIdField.tsx';

export default (
  <Screen title="Request money">
    <View
      name="form"
      front
      footerId="quickFooter"
      footer={
        <>
          <Button look="secondary" run="onGenQR">
            Show QR code
          </Button>
          <Button run="onCollectSubmit">Proceed</Button>
        </>
      }
    >
      <AccountChooser id="receiver" title="Receive in" balance="none" />
      <Tabs
        label="Request from"
        tabs={[
          { id: 'quickTab', label: 'Quick Collect', panel: 'quickPanel' },
          { id: 'payeesTab', label: 'Payees', panel: 'payeesPanel' },
        ]}
        run="turnTab"
      />
      <div id="quickPanel">
        <UpiIdField label="Payer's UPI ID" />
        <RequestFields />
      </div>
      <div id="payeesPanel" class="dispnone">
        <SavedPayees run="onSelectVPAPayeeList" />
      </div>
    </View>
    <ConfirmView />
    <RequestResult />
  </Screen>
);
