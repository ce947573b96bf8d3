import { Amount } from '../../kit/amount/Amount.tsx';
import { Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';

export default (
  <Screen title="Loan statement">
    <Summary id="loanAccount" />
    <List id="loan_stmt_list" node="Loanstmt" iface="LoanStatementCustom" retry="load_LoanStatement">
      <ListRow
        title={<Text field="text" />}
        detail={<Text field="day" />}
        value={<Amount field="transAmount" currency="currency" />}
      />
    </List>
  </Screen>
);
