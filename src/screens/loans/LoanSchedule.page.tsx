/*
 * Shows the repayment schedule of one loan account: the account's summary on top, then a row per
 * instalment. Opening the screen and the list's retry go through load_LoanSchedule, which fills
 * both parts by their ids. The page itself only binds fields.
 */
import { Amount } from '../../kit/amount/Amount.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { load_LoanSchedule, type ShownInstalment } from './LoanSchedule.ts';

/**
 * Typed by the loader's row shape, so a bound field has to be one that the bank sends or the added
 * currency.
 */
const instalment = fieldsOf<ShownInstalment>();

/**
 * The ids loanAccount and loan_schedule_list are repeated as plain strings in LoanSchedule.ts, so
 * rename them in both places.
 */
export default (
  <Screen title="Loan schedule">
    <Summary id="loanAccount" />
    <List id="loan_schedule_list" node="REPAMENT" iface="LoanScheduleCustom" retry={load_LoanSchedule}>
      <ListRow
        title={<Text kind="moment" field={instalment.DUE_DATE} />}
        detail={
          <>
            Principal <Text kind="amount" field={instalment.PRINCIPAL} />
            <br />
            Interest <Text kind="amount" field={instalment.INTEREST_AMOUNT} />
          </>
        }
        value={<Amount field={instalment.INSTALLMENT_AMOUNT} currency={instalment.currency} />}
      />
    </List>
  </Screen>
);
