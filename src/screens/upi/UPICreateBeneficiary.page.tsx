/*
 * Lays out the form for a new payee and the view that confirms it. The payee is given by UPI ID in
 * one tab, or by account number and IFSC in the other, and both share the nickname field. Turning
 * the tab runs emptyForms, which clears the nickname too, so entries for one type aren't carried
 * over to the other.
 */
import { Button } from '../../kit/button/Button.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { ConfirmView } from '../../kit/order/OrderScreen.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Tabs } from '../../kit/tabs/Tabs.tsx';
import { View } from '../../kit/views/View.tsx';
import { AccountFields } from './shared/AccountFields.tsx';
import { emptyForms, proceed, searchIfsc } from './UPICreateBeneficiary.ts';
import { UpiIdField } from './UpiIdField.tsx';

export default (
  <Screen title="Add payee">
    <View name="form" front footer={<Button run={proceed}>Proceed</Button>}>
      <Tabs
        label="Types of payee"
        tabs={[
          { id: 'addressTab', label: 'UPI ID', panel: 'addressPanel' },
          { id: 'accountTab', label: 'Account', panel: 'accountPanel' },
        ]}
        run={emptyForms}
      />
      <Field id="nickname" label="Nickname" />
      <div id="addressPanel">
        <UpiIdField />
      </div>
      <div id="accountPanel" class="dispnone">
        <AccountFields confirmed find={searchIfsc} />
      </div>
    </View>
    <ConfirmView />
  </Screen>
);
