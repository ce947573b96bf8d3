import { Amount } from '../../kit/amount/Amount.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { PaymentStatus } from './shared/ElectricityFields.tsx';

export default (
  <Screen title="Transactions">
    <List
      id="boardPayments"
      node="TNEBTransaction"
      iface="TNEBTransactions"
      retry="callTNEBTransaction"
      empty={
        <EmptyState icon="history" title="No payments yet">
          <p>Your payments to the electricity board will appear here.</p>
        </EmptyState>
      }
    >
      <ListRow
        icon="electricity"
        title={<Text field="CONSUMERNO" />}
        detail={
          <>
            <Text kind="moment" field="TRANSACTIONDATE" />
            <br />
            Tracking ID <Text field="TRACKID" />
          </>
        }
        value={<Amount field="AMOUNT" />}
        run="CallBillStatus"
      />
    </List>
    <PaymentStatus />
  </Screen>
);
