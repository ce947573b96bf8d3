/*
 * Draws the customer's demat bills as a list, with a text for when there are none and a way to
 * load them again. The rows show the fields of ShownBill, whose period and amount are already put
 * into words by BillingStatement.ts.
 */
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { load_BillingStatement, openDematBill, type ShownBill } from './BillingStatement.ts';

const bill = fieldsOf<ShownBill>();

/**
 * load_BillingStatement fills the list by its id 'bills', so the two must stay the same.
 */
export default (
  <Screen title="Demat bills">
    <p id="statementOf" class="statement-of" />
    <List
      id="bills"
      node="DematBills"
      iface="DematBillsCustom"
      empty={<EmptyState icon="bill" title="No bills yet" />}
      retry={load_BillingStatement}
    >
      <ListRow
        icon="bill"
        title={<Text field={bill.Period} />}
        detail={
          <>
            Bill <Text whole field={bill.BillNo} />
          </>
        }
        value={<Text field={bill.shownAmount} />}
        run={openDematBill}
      />
    </List>
  </Screen>
);
