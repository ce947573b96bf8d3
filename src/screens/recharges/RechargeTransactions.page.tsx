import { Amount } from '../../kit/amount/Amount.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { getRechargeTransaction, type ShownRecharge } from './RechargeTransactions.ts';

const recharge = fieldsOf<ShownRecharge>();

export default (
  <Screen title="Past recharges">
    <List
      id="pastRecharges"
      node="RechargeHistory"
      iface="MobileRechargeHistory"
      long
      retry={getRechargeTransaction}
      empty={
        <EmptyState icon="history" title="No recharges yet">
          <p>Your recharges will appear here.</p>
        </EmptyState>
      }
    >
      <ListRow
        icon="recharge"
        title={<Text field={recharge.number} />}
        detail={
          <>
            <Text field={recharge.biller_name} />
            <br />
            <Text kind="moment" field={recharge.txn_date_time} />
            <br />
            <Text field={recharge.reference} />
            <br />
            <Text field={recharge.account} />
          </>
        }
        value={<Amount field={recharge.payment_amount} />}
        valueDetail={<Text field={recharge.payment_status} />}
      />
    </List>
  </Screen>
);
