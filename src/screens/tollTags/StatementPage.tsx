import type { JSX } from 'preact';
import { Amount } from '../../kit/amount/Amount.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';

/** Payments to and from a vehicle's tag. */
export function StatementPage({ beforeLogin }: { beforeLogin?: boolean }): JSX.Element {
  return (
    <Screen title="Statement" beforeLogin={beforeLogin}>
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
          detail={
            <>
              <Text kind="moment" field="TRANSACTIONDATE" />
              <br />
              <Text field="TRANSACTIONID" />
            </>
          }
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
