/*
 * Draws the three views of the ticket screens: the list, one ticket and the nominee that a ticket
 * may name. The rows and buttons give their handlers as names, such as "onViewTicket", so the
 * module behind each screen must export functions with exactly these names. The footer is the only
 * part that the calling page decides.
 */
import type { ComponentChildren, JSX } from 'preact';
import { Badge } from '../../kit/badge/Badge';
import { Button } from '../../kit/button/Button';
import { EmptyState } from '../../kit/emptyState/EmptyState';
import { Text } from '../../kit/form/Text';
import { List } from '../../kit/list/List';
import { ListRow } from '../../kit/listRow/ListRow';
import { NomineeDetails } from '../../kit/nominee/NomineeDetails';
import { Screen } from '../../kit/page/Screen';
import { Summary } from '../../kit/summary/Summary';
import { View } from '../../kit/views/View';

/** The customer's requests to the bank. A tap on one tells how it stands. */
export function TicketPage({ footer }: { footer?: ComponentChildren }): JSX.Element {
  // The empty state and the nominee button start hidden, so the screen's code has to reveal them
  // through their ids. Changing an id here therefore needs the same change there.
  return (
    <Screen title="View Tickets">
      <View name="tickets" front footer={footer}>
        <List id="LIST_TICKETS" node="Tickets" iface="SR_ListTicketsAPI" retry="loadTickets">
          <ListRow
            title={<Text field="RequestType" />}
            detail={
              <>
                <Text field="day" /> · <Text field="TicketNumber" />
              </>
            }
            value={
              <Badge>
                <Text field="Status" />
              </Badge>
            }
            run="onViewTicket"
          />
        </List>
        <EmptyState id="NoData_DIV" hidden icon="history" title="No requests here" />
      </View>
      <View name="ticket">
        <Summary id="ticketRows" />
        <Button id="ticketNominee" hidden look="secondary" run="getNomineedetails">
          Show nominee
        </Button>
      </View>
      <View name="nominee">
        <NomineeDetails />
      </View>
    </Screen>
  );
}
