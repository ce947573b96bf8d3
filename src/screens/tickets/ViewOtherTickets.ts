import { ticketScreen } from './ticketScreen.ts';

export const {
  load: load_ViewOtherTickets,
  shown: ViewOtherTickets_Shown,
  loadTickets,
  onViewTicket,
  getNomineedetails,
  backPressed,
} = ticketScreen({
  option: Qzr.SR.TicketType,
  title: Qzr.SR.TicketDesc,
});
