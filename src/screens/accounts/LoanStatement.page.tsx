/*
 * Lays out the loan's summary above a list of its entries, each with a description, a day and an
 * amount. The rows use fields prepared by the screen's code, not the bank's own names.
 */
import { Amount } from '../../kit/amount/Amount';
import { Text } from '../../kit/form/Text';
import { List } from '../../kit/list/List';
import { ListRow } from '../../kit/listRow/ListRow';
import { Screen } from '../../kit/page/Screen';
import { Summary } from '../../kit/summary/Summary';

export default (
  <Screen title="Loan statement">
    <Summary id="loanAccount" />
    <List id="loan_stmt_list" node="Loanstmt" iface="LoanStatementCustom" retry="load_LoanStatement">
      <ListRow
        title={<Text field="text" />}
        detail={<Text field="day" />}
        value={<Amount field="transAmount" />}
      />
    </List>
  </Screen>
);
