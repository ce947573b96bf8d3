/*
 * Asks whom to pay, with the tabs in the order W, O, M. Rows of kind M can't be deleted here; the
 * script provides the operations for choosing, deleting and loading.
 */
import { Button } from '../../kit/button/Button.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { PayeeLists } from './PayeeLists.tsx';
import { Addpayee, deletepayee, payeeListClicked, showPayees } from './TransferPayeeList.ts';

export default (
  <Screen
    title="Who would you like to pay?"
    footer={
      <Button look="secondary" icon="addPayee" run={Addpayee}>
        Add payee
      </Button>
    }
  >
    <PayeeLists
      kinds="WOM"
      deletes="WO"
      choose={payeeListClicked}
      remove={deletepayee}
      showPayees={showPayees}
    />
  </Screen>
);
