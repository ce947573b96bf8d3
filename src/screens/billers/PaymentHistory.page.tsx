import { Amount } from '../../kit/amount/Amount';
import { NetworkMark } from '../../kit/billers/BillerFields';
import { Button } from '../../kit/button/Button';
import { EmptyState } from '../../kit/emptyState/EmptyState';
import { Text } from '../../kit/form/Text';
import { List } from '../../kit/list/List';
import { ListRow } from '../../kit/listRow/ListRow';
import { Notice } from '../../kit/notice/Notice';
import { Screen } from '../../kit/page/Screen';
import { PeriodFields } from '../../kit/period/PeriodFields';
import { Summary } from '../../kit/summary/Summary';
import { View } from '../../kit/views/View';
import { dayFields } from './shared/ids';

export default (
  <Screen title="Bill payment history">
    <View name="form" front footer={<Button run="paymentHistory">Show payments</Button>}>
      <PeriodFields fields={dayFields} />
      <Notice>Payments of the last six months can be shown.</Notice>
    </View>
    <View name="payments">
      <List
        id="paymentList"
        node="BillPayments"
        iface="DIZListPayment"
        empty={<EmptyState icon="history" title="No bills were paid in this time" />}
      >
        <ListRow
          icon="bill"
          title={<Text field="biller_name" />}
          detail={<Text field="txn_date_time" />}
          value={<Amount field="payment_amount" />}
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
      <Summary id="paymentRows">{null}</Summary>
      <NetworkMark />
    </View>
  </Screen>
);
