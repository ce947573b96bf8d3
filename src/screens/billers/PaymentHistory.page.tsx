/*
 * Lays out the form for a period, the list of payments and the details of one. paymentHistory
 * fills the list, a tap on a row runs showPayment, and that paints the summary and decides whether
 * the button for a complaint shows. The behaviour finds the views, the list, the summary and the
 * button by the names and IDs used here.
 */
import { Amount } from '../../kit/amount/Amount.tsx';
import { NetworkMark } from '../../kit/billers/NetworkMark.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { View } from '../../kit/views/View.tsx';
import { paymentHistory, raiseComplaint, type ShownPayment, showPayment } from './PaymentHistory.ts';
import { LastMonths } from './shared/LastMonths.tsx';

/**
 * Includes `consumer` and `state`, which shownPayment works out for the list.
 */
const payment = fieldsOf<ShownPayment>();

/**
 * The dot between the consumer's number and the time comes with `consumer`, so a payment without
 * such a number shows just the time.
 */
export default (
  <Screen title="Bill payment history">
    <View name="form" front footer={<Button run={paymentHistory}>Show payments</Button>}>
      <LastMonths what="payments" />
    </View>
    <View name="payments">
      <List
        id="paymentList"
        node="BillPayments"
        iface="DIZListPayment"
        long
        empty={<EmptyState icon="history" title="No payments in this period" />}
      >
        <ListRow
          icon="bill"
          title={<Text field={payment.biller_name} />}
          detail={
            <>
              <Text field={payment.consumer} /> <Text kind="moment" field={payment.txn_date_time} />
            </>
          }
          value={<Amount field={payment.payment_amount} />}
          valueDetail={<Text field={payment.state} />}
          run={showPayment}
        />
      </List>
    </View>
    <View
      name="details"
      footer={
        <Button id="raiseComplaint" look="secondary" run={raiseComplaint}>
          Raise a complaint
        </Button>
      }
    >
      <Summary id="paymentRows" />
      <NetworkMark />
    </View>
  </Screen>
);
