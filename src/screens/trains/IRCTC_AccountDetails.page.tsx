/*
 * Lays out the payment for a train ticket: the journey and its price, the account to pay from, the
 * review and the result. The first three views share one button action, and the flow behind it
 * decides what comes next. After success the result offers the e-ticket, and while the outcome is
 * pending it leads to the bookings.
 */
import { AccountChooser } from '../../kit/accounts/AccountChooser.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { Card } from '../../kit/card/Card.tsx';
import { List } from '../../kit/list/List.tsx';
import { OrderResult } from '../../kit/order/OrderScreen.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { AfterResult } from '../../kit/result/ResultView.tsx';
import { Summary, SummaryRow } from '../../kit/summary/Summary.tsx';
import { View } from '../../kit/views/View.tsx';
import { IRCTC_AccountDetails, proceed } from './IRCTC_AccountDetails.ts';
import { Ticket } from './shared/Ticket.tsx';
import { TrainFace } from './shared/TrainFace.tsx';

/**
 * View names and IDs are the link to the flow, which names its steps "booking", "account" and
 * "confirm" and fills "bookingFace", "bookingPrice" and "Amount_account" by ID. Rename them only
 * on both sides.
 */
export default (
  <Screen title="IRCTC Booking">
    <View name="booking" front footer={<Button run={proceed}>Proceed</Button>}>
      <Card>
        <List id="bookingFace" node="bookingJourney" iface="Train_Payment">
          <TrainFace />
        </List>
        <Summary id="bookingPrice" />
      </Card>
      <p>You pay from your account with us. The IRCTC page then opens, where you confirm the ticket.</p>
    </View>

    <View name="account" footer={<Button run={proceed}>Proceed</Button>}>
      <AccountChooser id="FromAccRow" title="Pay from" />
      <Summary>
        <SummaryRow label="Amount to pay" id="Amount_account" total />
      </Summary>
    </View>

    <View name="confirm" footer={<Button run={proceed}>Confirm</Button>}>
      <Ticket />
    </View>

    <OrderResult
      next={[{ label: 'My bookings', run: IRCTC_AccountDetails.showBookings, after: ['pending'] }]}
    >
      <AfterResult verdicts={['success']}>
        <Button look="secondary" icon="download" run={IRCTC_AccountDetails.downloadERSTicket}>
          Download e-ticket
        </Button>
      </AfterResult>
    </OrderResult>
  </Screen>
);
