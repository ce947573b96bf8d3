import { AuthoriseView } from '../../kit/authorise/AuthoriseView';
import { Button } from '../../kit/button/Button';
import { List } from '../../kit/list/List';
import { Screen } from '../../kit/page/Screen';
import { ResultView } from '../../kit/result/ResultView';
import { View } from '../../kit/views/View';
import { BookingRow } from './shared/BookingRow';
import { Ticket } from './shared/Ticket';

export default (
  <Screen title="Cancel a ticket">
    <View name="list" front>
      <List id="Cancel_list" node="CancelBookingDetails" iface="IRCTC_CancelBooking">
        <BookingRow run="IRCTC_CancelBooking.checkTicketBookingStatus" />
      </List>
    </View>
    <View name="ticket" footer={<Button run="proceed">Confirm</Button>}>
      <Ticket ticks />
    </View>
    <AuthoriseView />
    <ResultView buttons={[{ label: 'Done', run: 'leave' }]} />
  </Screen>
);
