/*
 * Shows the ticket page with footer buttons that lead to the older and the closed requests.
 */
import { Button } from '../../kit/button/Button';
import { TicketPage } from './TicketPage';

export default (
  <TicketPage
    footer={
      <>
        <Button look="secondary" run="olderTickets">
          Older
        </Button>
        <Button look="secondary" run="closedTickets">
          Closed
        </Button>
      </>
    }
  />
);
