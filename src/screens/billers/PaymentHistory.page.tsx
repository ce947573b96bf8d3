import { Amount } from '../../kit/amount/Amount';
import { NetworkMark } from '../../kit/billers/NetworkMark';
import { Button } from '../../kit/button/Button';
import { EmptyState } from '../../kit/emptyState/EmptyState';
import { Text } from '../../kit/form/Text';
import { List } from '../../kit/list/List';
import { ListRow } from '../../kit/listRow/ListRow';
import { Screen } from '../../kit/page/Screen';
import { Summary } from '../../kit/summary/Summary';
import { View } from '../../kit/views/View';
import { LastMonths } from './shared/LastMonths';

export default (
  <Screen title="Bill payment history">
    <View name="form" front footer={<Button run="paymentHistory">Show payments</Button>}>
      <LastMonths what="Payments" />
    </View>
    <View name="payments">
      <List
        id="paymentList"
        node="BillPayments"
        iface="DIZListPayment"
        empty={<EmptyState icon="history" title="No payments in this period" />}
      >
        <ListRow
          icon="bill"
          title={<Text field="biller_name" />}
          detail={<Text whole field="txn_date_time" />}
          value={<Amount field="payment_amount" />}
          valueDetail={<Text field="state" />}
          run="showPayment"
        />
      </List>
    </View>
    <View
      name="details"
      footer={
        <Button id="raiseComplaint" look="secondary" run="raiseComplaint">
          Raise a complaint
        </Button>
      }
    >
      <Summary id="paymentRows" />
      <NetworkMark />
    </View>
  </Screen>
);
