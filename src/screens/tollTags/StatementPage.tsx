/*
 * Shows a statement as summary rows and a list of transactions, with callStatementDetails as the
 * list's retry. The notice about the latest 50 transactions starts hidden, so it appears only if a
 * script reveals it by its id.
 */
import { Notice } from '../../kit/notice/Notice.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { TransactionList } from './shared/TransactionList.tsx';
import { callStatementDetails } from './statement.ts';

export function StatementPage({ beforeLogin }: { beforeLogin?: boolean }) {
  return (
    <Screen title="Statement" beforeLogin={beforeLogin}>
      <Summary id="statementRows" />
      <Notice id="onlyLatest" hidden>
        These are the latest 50 transactions. To see older ones, please choose an earlier period.
      </Notice>
      <TransactionList
        id="statement"
        icon="statement"
        empty="No transactions in this period"
        retry={callStatementDetails}
      />
    </Screen>
  );
}
