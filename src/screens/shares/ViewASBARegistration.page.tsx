import { Button } from '../../kit/button/Button';
import { EmptyState } from '../../kit/emptyState/EmptyState';
import { Text } from '../../kit/form/Text';
import { List } from '../../kit/list/List';
import { ListRow } from '../../kit/listRow/ListRow';
import { Screen } from '../../kit/page/Screen';

const none = (
  <EmptyState icon="stocks" title="No registration available">
    <Button look="secondary" run="goToRegister">
      Proceed to Register
    </Button>
  </EmptyState>
);

export default (
  <Screen title="Your registrations">
    <List
      id="registrations"
      node="custRegDetail"
      iface="eASBACustRegView"
      empty={none}
      retry="calleASBAcustDetail"
    >
      <ListRow
        icon="stocks"
        title={<Text field="clientId" />}
        detail={
          <>
            <Text field="depositoryName" /> <Text field="dpId" />
            <br />
            <Text field="firstAcctHolderName" />
          </>
        }
        run="viewCustDetail"
      />
    </List>
  </Screen>
);
