import { screenWith } from '../../../shell/given.ts';

/** `option` selects the requests, for `fetchTickets`. */
export interface TicketList {
  option: string;
  title: string;
}
export const otherTickets = screenWith<TicketList>('ViewOtherTickets');
