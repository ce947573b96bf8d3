import { AccountChooser } from '../../kit/accounts/AccountChooser';
import { Amount } from '../../kit/amount/Amount';
import { AuthoriseView } from '../../kit/authorise/AuthoriseView';
import { NetworkMark } from '../../kit/billers/NetworkMark';
import { Button } from '../../kit/button/Button';
import { EmptyState } from '../../kit/emptyState/EmptyState';
import { Field } from '../../kit/field/Field';
import { Text } from '../../kit/form/Text';
import { List } from '../../kit/list/List';
import { ListRow } from '../../kit/listRow/ListRow';
import { Notice } from '../../kit/notice/Notice';
import { Screen } from '../../kit/page/Screen';
import { ResultView } from '../../kit/result/ResultView';
import { Summary } from '../../kit/summary/Summary';
import { InView, View } from '../../kit/views/View';
import { billIds as ids } from './shared/ids';

const none = (
  <EmptyState icon="bill" title="No bills to pay">
    <p>As soon as one of your billers has a bill for you, you will find it here.</p>
    <Button look="secondary" run="openAddition">
      Add a biller
    </Button>
  </EmptyState>
);

export default (
  <Screen title="Your bills">
    <View name="list" front>
      <List id={ids.list} node="BillDetailRes" iface="BillDetail" empty={none}>
        <ListRow
          icon="bill"
          title={<Text field="biller_name" />}
          detail={
            <>
              <Text field="short_name" />
              <br />
              <Text field="due" />
            </>
          }
          value={<Amount field="net_billamount" />}
          run="openBill"
          tools={
            <Button look="quiet" run="payBillforInsta">
              Pay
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
            <Button look="secondary" run="paylaterforautopay">
              Pay later
            </Button>
            <Button run="proceed">Pay now</Button>
          </InView>
          <InView name="scheduled">
            <Button look="secondary" run="ListPaymentWithAPI">
              Stop payment
            </Button>
            <Button run="paylaterforautopay">Change date</Button>
          </InView>
          <InView name="later">
            <Button run="schedulePayLater" with={['schedule']}>
              Schedule
            </Button>
          </InView>
          <InView name="move">
            <Button run="schedulePayLater" with={['move']}>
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
        <Notice>This bill will be paid on the day that was chosen for it.</Notice>
      </InView>
      <InView name="later move">
        <Field kind="date" id={ids.day} label="Payment date" />
      </InView>
      <InView name="bill">
        <Field kind="amount" id={ids.amount} label="Amount" />
      </InView>
      <InView name="bill later">
        <AccountChooser id="FromAccRow" title="Pay from" />
      </InView>
    </View>
    <AuthoriseView />
    <ResultView buttons={[{ label: 'Done', run: 'leave' }]}>
      <NetworkMark />
    </ResultView>
  </Screen>
);
