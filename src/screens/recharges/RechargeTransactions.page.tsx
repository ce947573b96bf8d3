import { Amount } from '../../kit/amount/Amount.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';

export default (
  <Screen title="Past recharges">
    <List
      id="pastRecharges"
      node="RechargeHistory"
      iface="MobileRechargeHistory"
      long
      retry="getRechargeTransaction"
      empty={
        <EmptyState icon="history" title="No recharges yet">
          <p>Your recharges will appear here.</p>
        </EmptyState>
      }
    >
      <ListRow
        icon="recharge"
        title={<Text field="number" />}
        detail={
          <>
            <Text field="biller_name" />
            <br />
            <Text kind="moment" field="txn_date_time" />
            <br />
            <Text field="reference" />
            <br />
            <Text field="account" />
          </>
        }
        value={<Amount field="payment_amount" />}
        valueDetail={<Text field="payment_status" />}
      />
    </List>
  </Screen>
);
