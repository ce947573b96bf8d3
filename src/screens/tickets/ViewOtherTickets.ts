/*
 * Builds the ticket handlers with the type and title that Qzr.SR holds at module load.
 */
import { ticketScreen } from './ticketScreen.ts';

export const {
  load: load_ViewOtherTickets,
  loadTickets,
  onViewTicket,
  getNomineedetails,
  backPressed,
} = ticketScreen({
  option: Qzr.SR.TicketType,
  title: Qzr.SR.TicketDesc,
});
