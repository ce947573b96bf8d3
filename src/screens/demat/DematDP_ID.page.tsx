import { EmptyState } from '../../kit/emptyState/EmptyState';
import { Text } from '../../kit/form/Text';
import { List } from '../../kit/list/List';
import { ListRow } from '../../kit/listRow/ListRow';
import { Screen } from '../../kit/page/Screen';

export default (
  <Screen title="Select DP ID">
    <p>Which of your demat accounts?</p>
    <List
      id="DematAccountList"
      node="DematData"
      iface="DematDPIdAPI"
      empty={<EmptyState icon="stocks" title="No demat account was found" />}
    >
      <ListRow icon="stocks" title={<Text whole field="CustDpID" />} run="fnNavigateDematServices" />
    </List>
  </Screen>
);
