/*
 * Shows the customer's bills in one view and a single bill in another, which answers to four
 * names: bill to pay now, scheduled for a payment already set, later to choose a first day and
 * move to choose another. Its InView parts pick the fields and buttons for the current name. The
 * script switches between these names, so a name changed here must change there too. The result
 * view closes the order.
 */
import { AccountChooser } from '../../kit/accounts/AccountChooser.tsx';
import { Amount } from '../../kit/amount/Amount.tsx';
import { NetworkMark } from '../../kit/billers/NetworkMark.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Notice } from '../../kit/notice/Notice.tsx';
import { OrderResult } from '../../kit/order/OrderScreen.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { InView, View } from '../../kit/views/View.tsx';
import { openAddition } from './entries.ts';
import { billIds as ids } from './shared/ids.ts';
import {
  type BillToPay,
  ListPaymentWithAPI,
  openBill,
  payBillforInsta,
  paylaterforautopay,
  proceed,
  schedulePayLater,
} from './ViewPayBills.ts';

/**
 * The record is what shownBill returns, so due and action are finished texts, not fields of the
 * bank's bill.
 */
const bill = fieldsOf<BillToPay>();

const none = (
  <EmptyState icon="bill" title="No bills to pay">
    <p>New bills from your billers will appear here.</p>
    <Button look="secondary" run={openAddition}>
      Add a biller
    </Button>
  </EmptyState>
);

/**
 * The amount can be typed in the bill view alone; scheduled, later and move show it as a fixed
 * total. The account is chosen for bill and later, but not for move. paylaterforautopay serves
 * both Pay later and Change date and finds out itself which view comes next. The value in with
 * reaches schedulePayLater as its change. The button on a row reads Pay or Details, depending on
 * the bill.
 */
export default (
  <Screen title="Your bills">
    <View name="list" front>
      <List id={ids.list} node="BillDetailRes" iface="BillDetail" empty={none}>
        <ListRow
          icon="bill"
          title={<Text field={bill.biller_name} />}
          detail={
            <>
              <Text field={bill.short_name} />
              <br />
              <Text field={bill.due} />
            </>
          }
          value={<Amount field={bill.net_billamount} />}
          run={openBill}
          tools={
            <Button look="quiet" run={payBillforInsta}>
              <Text field={bill.action} />
            </Button>
          }
        />
      </List>
    </View>
    <View
      name="bill scheduled later move"
      footer={
        <>
          <InView name="bill">
            <Button look="secondary" run={paylaterforautopay}>
              Pay later
            </Button>
            <Button run={proceed}>Pay now</Button>
          </InView>
          <InView name="scheduled">
            <Button look="secondary" run={ListPaymentWithAPI}>
              Stop payment
            </Button>
            <Button run={paylaterforautopay}>Change date</Button>
          </InView>
          <InView name="later">
            <Button run={schedulePayLater} with={['schedule']}>
              Schedule
            </Button>
          </InView>
          <InView name="move">
            <Button run={schedulePayLater} with={['move']}>
              Change date
            </Button>
          </InView>
        </>
      }
    >
      <Summary id={ids.rows} />
      <NetworkMark />
      <InView name="scheduled later move">
        <Summary id={ids.total} />
      </InView>
      <InView name="scheduled">
        <Notice>This bill will be paid on its scheduled date.</Notice>
      </InView>
      <InView name="later move">
        <Field kind="date" id={ids.day} label="Payment date" />
      </InView>
      <InView name="bill">
        <Field kind="amount" id={ids.amount} label="Amount" />
      </InView>
      <InView name="bill later">
        <AccountChooser id="FromAccRow" title="Pay from" balance="Common" />
      </InView>
    </View>
    <OrderResult>
      <NetworkMark />
    </OrderResult>
  </Screen>
);
