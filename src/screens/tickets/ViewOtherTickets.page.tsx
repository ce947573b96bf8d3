/*
 * Shows the ticket page without the buttons for other lists.
 */
import { TicketPage } from './TicketPage';

export default <TicketPage />;
