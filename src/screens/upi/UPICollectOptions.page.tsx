import { AccountChooser } from '../../kit/accounts/AccountChooser';
import { Button } from '../../kit/button/Button';
import { Field } from '../../kit/field/Field';
import { ConfirmView } from '../../kit/order/OrderScreen';
import { Screen } from '../../kit/page/Screen';
import { Tabs } from '../../kit/tabs/Tabs';
import { View } from '../../kit/views/View';
import { RequestFields } from './RequestFields';
import { RequestResult } from './RequestResult';
import { SavedPayees } from './SavedPayees';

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
        label="Whom to ask"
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
          label="Payer's UPI address"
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
