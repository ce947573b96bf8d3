import { TicketPage } from './TicketPage.tsx';

export default <TicketPage />;
