/*
 * Maps two screen names to functions that build their opening data.
 */
import type { Openers } from '../areas.ts';

export const openers: Openers = {
  RaiseNewGrievance: () => ({ data: [{ TIER1_CODE: 'T1', TIER1_DESC: 'Cards' }] }),
  ViewOtherTickets: () => ({ option: '2', title: 'View Closed Tickets' }),
};
