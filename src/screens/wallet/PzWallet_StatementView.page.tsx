/*
 * Lays out the statement as a summary above a list with one row per transaction.
 * PzWallet_StatementView_Shown fills both parts through their ids, so those must stay the same on
 * both sides. Each row binds a credit and a debit amount, and that function leaves one of them an
 * empty string.
 */
import { Amount } from '../../kit/amount/Amount.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import type { ShownTransaction } from './PzWallet_StatementView.ts';

const transaction = fieldsOf<ShownTransaction>();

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
        title={<Text field={transaction.description} />}
        detail={<Text kind="moment" field={transaction.transactionDate} />}
        value={
          <>
            <Amount field={transaction.credit} flow="in" />
            <Amount field={transaction.debit} flow="out" />
          </>
        }
      />
    </List>
  </Screen>
);
