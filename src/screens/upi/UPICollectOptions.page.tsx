import { AccountChooser } from '../../kit/accounts/AccountChooser.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { ConfirmView } from '../../kit/order/OrderScreen.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Tabs } from '../../kit/tabs/Tabs.tsx';
import { View } from '../../kit/views/View.tsx';
import { RequestFields } from './RequestFields.tsx';
import { RequestResult } from './RequestResult.tsx';
import { SavedPayees } from './SavedPayees.tsx';

export default (
  <Screen title="Request money">
    <View
      name="form"
      front
      footerId="quickFooter"
      footer={
        <>
          <Button look="secondary" run="onGenQR">
            Show code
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
        <Field
          id="address"
          kind="email"
          label="Payer's UPI ID"
          placeholder="name@bank"
          maxlength={50}
          on={{ input: 'upicommon.onKeyUpVPAId' }}
        />
        <RequestFields />
      </div>
      <div id="payeesPanel" class="dispnone">
        <SavedPayees
          node="ViewBeneficiaryRes"
          foundBy="BENEFICIARYADDRESS"
          run="onSelectVPAPayeeList"
          retry="turnTab"
        />
      </div>
    </View>
    <ConfirmView />
    <RequestResult />
  </Screen>
);
