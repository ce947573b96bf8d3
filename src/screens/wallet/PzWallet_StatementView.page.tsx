import { Amount } from '../../kit/amount/Amount';
import { EmptyState } from '../../kit/emptyState/EmptyState';
import { Text } from '../../kit/form/Text';
import { List } from '../../kit/list/List';
import { ListRow } from '../../kit/listRow/ListRow';
import { Screen } from '../../kit/page/Screen';
import { Summary } from '../../kit/summary/Summary';

export default (
  <Screen title="Wallet statement">
    <Summary id="statementRows" />
    <List
      id="walletStatement"
      node="currentTransactions"
      iface="WalletStatement"
      empty={<EmptyState icon="statement" title="No transactions in this period" />}
    >
      <ListRow
        title={<Text field="description" />}
        detail={<Text whole field="transactionDate" />}
        value={
          <>
            <Amount field="credit" flow="in" />
            <Amount field="debit" flow="out" />
          </>
        }
      />
    </List>
  </Screen>
);
