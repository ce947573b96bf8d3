/*
 * Draws the list of cancellable bookings, the view of one ticket and the result of its
 * cancellation. Tapping a row starts the flow in IRCTC_CancelBooking.ts, which then shows or hides
 * the charge notice and the footer by the ids cancelCost and cancelFooter. The footer button hands
 * control back to the flow.
 */
import { Button } from '../../kit/button/Button.tsx';
import { List } from '../../kit/list/List.tsx';
import { OrderResult } from '../../kit/order/OrderScreen.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { View } from '../../kit/views/View.tsx';
import { IRCTC_CancelBooking, proceed } from './IRCTC_CancelBooking.ts';
import { BookingRow } from './shared/BookingRow.tsx';
import { Ticket } from './shared/Ticket.tsx';

export default (
  <Screen title="Cancel a ticket">
    <View name="list" front>
      <List id="Cancel_list" node="CancelBookingDetails" iface="IRCTC_CancelBooking">
        <BookingRow run={IRCTC_CancelBooking.checkTicketBookingStatus} />
      </List>
    </View>
    <View name="ticket" footer={<Button run={proceed}>Cancel ticket</Button>} footerId="cancelFooter">
      <p id="cancelCost">
        IRCTC may deduct a cancellation charge from your refund. You will see the amount once the ticket is
        cancelled.
      </p>
      <Ticket ticks={IRCTC_CancelBooking} />
    </View>
    <OrderResult />
  </Screen>
);
