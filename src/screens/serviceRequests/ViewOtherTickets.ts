import { otherTickets } from './shared/tickets.ts';
import { ticketScreen } from './ticketScreen.ts';

export const {
  load: load_ViewOtherTickets,
  loadTickets,
  onViewTicket,
  getNomineedetails,
  backPressed,
} = ticketScreen(otherTickets.given()!);
