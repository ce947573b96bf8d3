import { otherTickets } from './shared/screens.ts';
import { ticketScreen } from './ticketScreen.ts';

export const {
  load: load_ViewOtherTickets,
  loadTickets,
  onViewTicket,
  getNomineedetails,
  backPressed,
} = ticketScreen(otherTickets.given());
