/*
 * Supplies the option and title with which one ticket screen opens.
 */
import type { Openers } from '../areas.ts';

export const openers: Openers = { ViewOtherTickets: () => ({ option: '2', title: 'View Closed Tickets' }) };
