import { Screen } from '../../kit/page/Screen.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { TransactionList } from './shared/TransactionList.tsx';

export function StatementPage({ beforeLogin }: { beforeLogin?: boolean }) {
  return (
    <Screen title="Statement" beforeLogin={beforeLogin}>
      <Summary id="statementRows" />
      <TransactionList
        id="statement"
        icon="statement"
        empty="No transactions in this period"
        retry="callStatementDetails"
      />
    </Screen>
  );
}
