/*
 * Lays out the start of a money request: the receiving account, then two tabs. Quick Collect takes
 * a typed UPI ID and the request's fields, while Payees lists the saved ones. The payees panel
 * starts hidden. turnTab loads its list, serves as its retry and hides the footer, whose buttons
 * belong to the quick form.
 */
import { AccountChooser } from '../../kit/accounts/AccountChooser.tsx';
import { Tabs } from '../../kit/tabs/Tabs.tsx';
import { RequestFields, RequestScreen } from './RequestScreen.tsx';
import { SavedPayees } from './SavedPayees.tsx';
import {
  onCollectSubmit,
  onGenQR,
  onSelectVPAPayeeList,
  openUpiPayeeForm,
  turnTab,
} from './UPICollectOptions.ts';
import { UpiIdField } from './UpiIdField.tsx';

export default (
  <RequestScreen footerId="quickFooter" proceed={onCollectSubmit} showCode={onGenQR}>
    <AccountChooser id="receiver" title="Receive in" balance="none" />
    <Tabs
      label="Request from"
      tabs={[
        { id: 'quickTab', label: 'Quick Collect', panel: 'quickPanel' },
        { id: 'payeesTab', label: 'Payees', panel: 'payeesPanel' },
      ]}
      run={turnTab}
    />
    <div id="quickPanel">
      <UpiIdField label="Payer's UPI ID" />
      <RequestFields />
    </div>
    <div id="payeesPanel" class="dispnone">
      <SavedPayees run={onSelectVPAPayeeList} retry={turnTab} add={openUpiPayeeForm} />
    </div>
  </RequestScreen>
);
