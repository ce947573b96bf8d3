/*
 * Draws the customer's bookings under two tabs, upcoming and completed, and the view of a single
 * ticket. Rows in both lists open the ticket through the same handler, which also shows or hides
 * the cancelTicket button. The footer leads on to the cancellation or downloads the e-ticket.
 */
import { Button } from '../../kit/button/Button.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { List } from '../../kit/list/List.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Tabs } from '../../kit/tabs/Tabs.tsx';
import { View } from '../../kit/views/View.tsx';
import { IRCTC_MyBooking } from './IRCTC_MyBooking.ts';
import { BookingRow } from './shared/BookingRow.tsx';
import { Ticket } from './shared/Ticket.tsx';

/**
 * Tabs and panels refer to each other by id: a tab names its div in panel, and the div names its
 * tab in aria-labelledby, so both have to be renamed together. The completed panel starts hidden
 * to match the first tab. The list ids are the ones IRCTC_MyBooking_Shown fills.
 */
export default (
  <Screen title="My bookings">
    <View name="list" front>
      <Tabs
        label="Journeys"
        tabs={[
          { id: 'UPCOMING', label: 'Upcoming', panel: 'upcomingBookings' },
          { id: 'COMPLETED', label: 'Completed', panel: 'completedBookings' },
        ]}
      />
      <div id="upcomingBookings" role="tabpanel" aria-labelledby="UPCOMING">
        <List
          id="Upcoming_list"
          node="UpcomingBooking"
          iface="IRCTC_MyBookings"
          empty={<EmptyState icon="train" title="No upcoming journeys" />}
        >
          <BookingRow run={IRCTC_MyBooking.TicketBookingStatus} />
        </List>
      </div>
      <div id="completedBookings" role="tabpanel" aria-labelledby="COMPLETED" class="dispnone">
        <List
          id="Completed_list"
          node="BookingDetails"
          iface="IRCTC_MyBookings"
          empty={<EmptyState icon="train" title="No completed journeys yet" />}
        >
          <BookingRow run={IRCTC_MyBooking.TicketBookingStatus} />
        </List>
      </div>
    </View>
    <View
      name="ticket"
      footer={
        <>
          <Button id="cancelTicket" look="secondary" run={IRCTC_MyBooking.CancelTicket}>
            Cancel ticket
          </Button>
          <Button icon="download" run={IRCTC_MyBooking.downloadERSTicket}>
            E-ticket
          </Button>
        </>
      }
    >
      <Ticket />
    </View>
  </Screen>
);
