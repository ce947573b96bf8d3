/*
 * Lays out a loan's account summary above a list with one row per instalment: due date, principal,
 * interest and the full amount. The field names are those of the bank's records, and the retry
 * names the loader that paints the summary and requests the schedule again.
 */
import { Amount } from '../../kit/amount/Amount';
import { Text } from '../../kit/form/Text';
import { List } from '../../kit/list/List';
import { ListRow } from '../../kit/listRow/ListRow';
import { Screen } from '../../kit/page/Screen';
import { Summary } from '../../kit/summary/Summary';

export default (
  <Screen title="Loan schedule">
    <Summary id="loanAccount" />
    <List id="loan_schedule_list" node="REPAMENT" iface="LoanScheduleCustom" retry="load_LoanSchedule">
      <ListRow
        title={<Text field="DUE_DATE" />}
        detail={
          <>
            Principal <Text kind="amount" field="PRINCIPAL" />
            <br />
            Interest <Text kind="amount" field="INTEREST_AMOUNT" />
          </>
        }
        value={<Amount field="INSTALLMENT_AMOUNT" />}
      />
    </List>
  </Screen>
);
