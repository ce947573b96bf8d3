import { AccountChooser } from '../../kit/accounts/AccountChooser';
import { AuthoriseView } from '../../kit/authorise/AuthoriseView';
import { Button } from '../../kit/button/Button';
import { Card } from '../../kit/card/Card';
import { List } from '../../kit/list/List';
import { Screen } from '../../kit/page/Screen';
import { AfterResult, ResultView } from '../../kit/result/ResultView';
import { Summary, SummaryRow } from '../../kit/summary/Summary';
import { View } from '../../kit/views/View';
import { Ticket } from './shared/Ticket';
import { TrainFace } from './shared/TrainFace';

export default (
  <Screen title="IRCTC Booking">
    <View name="booking" front footer={<Button run="proceed">Proceed</Button>}>
      <Card>
        <List id="bookingFace" node="bookingJourney" iface="Train_Payment">
          <TrainFace />
        </List>
        <Summary>
          <SummaryRow label="Amount to pay" id="Amount_value" total />
        </Summary>
      </Card>
      <p>
        You pay from your account with us. Then the railway opens its own page, where you confirm the ticket.
      </p>
    </View>

    <View name="account" footer={<Button run="proceed">Pay now</Button>}>
      <AccountChooser id="FromAccRow" title="Pay from" />
      <Summary>
        <SummaryRow label="Amount to pay" id="Amount_account" total />
      </Summary>
    </View>

    <View name="confirm" footer={<Button run="proceed">Confirm</Button>}>
      <Ticket />
    </View>
    <AuthoriseView />

    <ResultView
      buttons={[
        { label: 'My bookings', run: 'IRCTC_AccountDetails.showBookings', after: ['pending'] },
        { label: 'Done', run: 'leave' },
      ]}
    >
      <AfterResult looks={['success']}>
        <Button look="secondary" icon="download" run="IRCTC_AccountDetails.downloadERSTicket">
          Download e-ticket
        </Button>
      </AfterResult>
    </ResultView>
  </Screen>
);
