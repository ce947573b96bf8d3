import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';

export default (
  <Screen title="Demat bills">
    <p id="statementOf" class="statement-of" />
    <List
      id="bills"
      node="DematBills"
      iface="DematBillsCustom"
      empty={<EmptyState icon="bill" title="No bills yet" />}
      retry="load_BillingStatement"
    >
      <ListRow
        icon="bill"
        title={<Text field="Period" />}
        detail={
          <>
            Bill <Text whole field="BillNo" />
          </>
        }
        value={<Text field="shownAmount" />}
        run="openDematBill"
      />
    </List>
  </Screen>
);
