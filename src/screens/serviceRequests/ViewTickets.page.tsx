import { Button } from '../../kit/button/Button.tsx';
import { TicketPage } from './TicketPage.tsx';
import { closedTickets, olderTickets } from './ViewTickets.ts';

export default (
  <TicketPage
    footer={
      <>
        <Button look="secondary" run={olderTickets}>
          Older
        </Button>
        <Button look="secondary" run={closedTickets}>
          Closed
        </Button>
      </>
    }
  />
);
