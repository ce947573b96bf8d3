/*
 * Shows the entries of one loan account under its summary, each with a text, a day and an amount.
 * The rows come from load_LoanStatement, which also serves as the list's retry.
 */
import { Amount } from '../../kit/amount/Amount.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { load_LoanStatement, type ShownLoanEntry } from './LoanStatement.ts';

/**
 * These fields are made by shownEntry: text and transAmount exist only after it has chosen between
 * debit and credit.
 */
const entry = fieldsOf<ShownLoanEntry>();

export default (
  <Screen title="Loan statement">
    <Summary id="loanAccount" />
    <List id="loan_stmt_list" node="Loanstmt" iface="LoanStatementCustom" retry={load_LoanStatement}>
      <ListRow
        title={<Text field={entry.text} />}
        detail={<Text field={entry.day} />}
        value={<Amount field={entry.transAmount} currency={entry.currency} />}
      />
    </List>
  </Screen>
);
