/*
 * Shows the customer's payees on two tabs, one for UPI IDs and one for accounts. Both tabs use the
 * same list component and the same actions from the script, which fills the lists by their ids.
 * Adding a payee looks at which tab is selected, so the tab ids matter to the script as well.
 */
import { Badge } from '../../kit/badge/Badge.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { HeaderButton, Screen } from '../../kit/page/Screen.tsx';
import { Tabs } from '../../kit/tabs/Tabs.tsx';
import type { ShownUpiPayee } from './shared/payees.ts';
import { upiviewbenef } from './UPIViewBeneficiary.ts';

const payee = fieldsOf<ShownUpiPayee>();

interface Props {
  id: string;
  node: string;
  none: string;
}

/**
 * The id is what the script fills the list by, and the node names the part of the answer it stands
 * for. Both lists share one retry, because callGetBenefList renews them together.
 */
function PayeeList({ id, node, none }: Props) {
  return (
    <List
      id={id}
      node={node}
      iface="UPIViewBeneficiary"
      search="Search payees"
      empty={<EmptyState icon="customers" title={none} />}
      retry={upiviewbenef.callGetBenefList}
    >
      <ListRow
        mark={<Text kind="face" field={payee.face} />}
        title={<Text field={payee.BENEFICIARYNAME} />}
        detail={<Text field={payee.foundBy} />}
        value={
          <Badge look="waiting">
            <Text field={payee.disabled} />
          </Badge>
        }
        tools={<HeaderButton icon="more" label="Manage" run={upiviewbenef.openContextMenu} />}
      />
    </List>
  );
}

/**
 * The account panel starts hidden by "dispnone", which leaves the UPI IDs in view until a tab is
 * chosen.
 */
export default (
  <Screen
    title="UPI payees"
    footer={
      <Button icon="addPayee" run={upiviewbenef.callAddBeneficiary}>
        Add payee
      </Button>
    }
  >
    <Tabs
      label="Types of payee"
      tabs={[
        { id: 'addressTab', label: 'UPI IDs', panel: 'addressPanel' },
        { id: 'accountTab', label: 'Accounts', panel: 'accountPanel' },
      ]}
    />
    <div id="addressPanel">
      <PayeeList id="VPA_PayeeList" node="ViewBeneficiaryRes" none="No payees with a UPI ID yet" />
    </div>
    <div id="accountPanel" class="dispnone">
      <PayeeList id="IFSC_PayeeList" node="IFSCBeneficiaryResp" none="No payees with an account number yet" />
    </div>
  </Screen>
);
