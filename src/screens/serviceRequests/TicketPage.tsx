import type { ComponentChildren } from 'preact';
import { Badge } from '../../kit/badge/Badge.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { NomineeDetails } from '../../kit/nominee/NomineeDetails.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { View } from '../../kit/views/View.tsx';
import type { ShownTicket } from './ticketScreen.ts';

const ticket = fieldsOf<ShownTicket>();

/** The customer's requests to the bank. A tap on one shows its status. `ticketScreen` is its script. */
export function TicketPage({ footer }: { footer?: ComponentChildren }) {
  return (
    <Screen title="View Tickets">
      <View name="tickets" front footer={footer}>
        <p>Your requests to the bank. Complaints are under Service requests, View grievance status.</p>
        <List id="LIST_TICKETS" node="Tickets" iface="SR_ListTicketsAPI" retry="loadTickets">
          <ListRow
            title={<Text field={ticket.RequestType} />}
            detail={
              <>
                <Text field={ticket.day} /> · <Text field={ticket.TicketNumber} />
              </>
            }
            value={
              <Badge>
                <Text field={ticket.Status} />
              </Badge>
            }
            run="onViewTicket"
          />
        </List>
        <EmptyState id="NoData_DIV" hidden icon="history" titleId="noTickets" title="" />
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
