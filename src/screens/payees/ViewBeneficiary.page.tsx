/*
 * Shows the customer's payees with the tabs in the order W, M, O. Unlike the list for transfers,
 * it lets payees of kind M be deleted too.
 */
import { Button } from '../../kit/button/Button.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { PayeeLists } from './PayeeLists.tsx';
import { Addpayee, deletepayee, payeeListClicked, showPayees } from './ViewBeneficiary.ts';

export default (
  <Screen
    title="Payees"
    footer={
      <Button icon="addPayee" run={Addpayee}>
        Add payee
      </Button>
    }
  >
    <PayeeLists
      kinds="WMO"
      deletes="WMO"
      choose={payeeListClicked}
      remove={deletepayee}
      showPayees={showPayees}
    />
  </Screen>
);
