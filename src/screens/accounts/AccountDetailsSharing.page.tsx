import { Button } from '../../kit/button/Button.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { Checkbox } from '../../kit/field/Checkbox.tsx';
import { Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { Screen } from '../../kit/page/Screen.tsx';

export default (
  <Screen
    title="Account Details"
    footer={
      <Button icon="share" run="AccountDetailsSharing.callShareAPI">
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
      <Checkbox field="isShared">
        <strong>
          <Text field="AccountNo" />
        </strong>
        <br />
        <Text field="BRANCH_DET" />
        <br />
        IFSC <Text field="IFSC_CODE" />
      </Checkbox>
    </List>
  </Screen>
);
