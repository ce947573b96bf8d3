/*
 * Lays out the screen on which customers tick accounts and share their details as a text. The list
 * describes one account by its fields; the records come from `AccountDetailsSharing.ts`, which
 * fills the list by its id. The button hands over to `callShareAPI`, which then looks for the
 * ticked boxes.
 */
import { Button } from '../../kit/button/Button.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { Checkbox } from '../../kit/field/Checkbox.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { AccountDetailsSharing, type SharedAccount } from './AccountDetailsSharing.ts';

const account = fieldsOf<SharedAccount>();

/**
 * `fillList` and the selector in `getAccountList` both contain `container_list_1`, so the three
 * have to change together.
 */
export default (
  <Screen
    title="Account Details"
    footer={
      <Button icon="share" run={AccountDetailsSharing.callShareAPI}>
        Share
      </Button>
    }
  >
    <p>People need these details to pay you. Choose the accounts you want to share.</p>
    <List
      id="container_list_1"
      node="tbmbAccounts"
      iface="Accountcustom"
      empty={<EmptyState icon="account" title="No account to share" />}
    >
      <Checkbox field={account.isShared}>
        <strong>
          <Text field={account.AccountNo} />
        </strong>
        <br />
        <Text field={account.BRANCH_DET} />
        <br />
        IFSC <Text field={account.IFSC_CODE} />
      </Checkbox>
    </List>
  </Screen>
);
