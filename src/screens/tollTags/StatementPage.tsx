import type { JSX } from 'preact';
import { Amount } from '../../kit/amount/Amount';
import { EmptyState } from '../../kit/emptyState/EmptyState';
import { Text } from '../../kit/form/Text';
import { List } from '../../kit/list/List';
import { ListRow } from '../../kit/listRow/ListRow';
import { Screen } from '../../kit/page/Screen';
import { Summary } from '../../kit/summary/Summary';

/** What went to a vehicle's tag, and from it. */
export function StatementPage({ home }: { home?: boolean }): JSX.Element {
  return (
    <Screen title="Statement" home={home}>
      <Summary id="statementRows" />
      <List
        id="statement"
        node="statement"
        iface="FASTagStatement"
        empty={<EmptyState icon="statement" title="No transactions in this period" />}
        retry="callStatementDetails"
      >
        <ListRow
          title={<Text field="DESCRIPTION" />}
          detail={<Text whole field="TRANSACTIONDATE" />}
          value={
            <>
              <Amount field="CREDITAMT" flow="in" />
              <Amount field="DEBITAMT" flow="out" />
            </>
          }
        />
      </List>
    </Screen>
  );
}
