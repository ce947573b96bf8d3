/*
 * Lists the customer's UPI queries, one row each, with the remarks, reference, status and day. The
 * records come from showTickets, which fills the list through its id "tickets" and also serves as
 * its retry. A press on a row goes to openTicket, which passes that row's record on.
 */
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { openTicket, type ShownQuery, showTickets } from './UPIGetQuery.ts';

/**
 * Typed by ShownQuery, so it also offers "day", which shownQuery adds to the bank's record.
 */
const query = fieldsOf<ShownQuery>();

export default (
  <Screen title="Your queries">
    <List
      id="tickets"
      node="GetTicketRes"
      iface="UPIGetTicket"
      empty={
        <EmptyState icon="question" title="No queries yet">
          <p>If something goes wrong with a payment, raise a query from your history.</p>
        </EmptyState>
      }
      retry={showTickets}
    >
      <ListRow
        icon="question"
        title={<Text field={query.REMARKS} />}
        detail={<Text field={query.TICKETREFID} />}
        value={<Text field={query.TICKETSTATUS} />}
        valueDetail={<Text field={query.day} />}
        run={openTicket}
      />
    </List>
  </Screen>
);
