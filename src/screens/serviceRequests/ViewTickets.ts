import { reportTap } from '../../shell/analytics.ts';
import { otherTickets } from './shared/screens.ts';
import { ticketScreen } from './ticketScreen.ts';

export const {
  load: load_ViewTickets,
  loadTickets,
  onViewTicket,
  getNomineedetails,
  backPressed,
} = ticketScreen({ option: '1', title: 'View Tickets' });

export const olderTickets = (): void => openOthers('3', 'View Older Tickets', 'view_tickets_older');
export const closedTickets = (): void => openOthers('2', 'View Closed Tickets', 'view_tickets_closed');

function openOthers(option: string, title: string, event: string): void {
  reportTap(event);
  otherTickets.open({ option, title });
}
