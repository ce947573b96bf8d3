import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';

export default (
  <Screen title="Domestic transfer enquiry">
    <p>Check your transfers to other banks. Which account did you pay from?</p>
    <List
      id="accounts"
      node="tbmbAccounts"
      iface="Accountcustom"
      empty={<EmptyState icon="account" title="No account for transfers" />}
    >
      <ListRow
        icon="account"
        title={<Text field="AccountNo" />}
        detail={<Text field="Label" />}
        run="showTransfers"
      />
    </List>
  </Screen>
);
