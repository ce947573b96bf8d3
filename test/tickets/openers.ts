/*
 * Sets the ticket type and title that ViewOtherTickets starts from.
 */
import type { Openers } from '../areas.ts';

export const openers: Openers = {
  ViewOtherTickets: () => {
    Object.assign(Qzr.SR, { TicketType: '2', TicketDesc: 'View Closed Tickets' });
  },
};
