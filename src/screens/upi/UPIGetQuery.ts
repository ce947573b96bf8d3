/*
 * Fetches the customer's UPI queries, adds a readable day to each and fills the "tickets" list
 * with them. A pressed row gives its record back, and knownQuery carries it to the details screen.
 */
import { listUpiQueries, type UpiQuery } from '../../bank/upiHistory.ts';
import { fillList, recordOf } from '../../kit/list/list.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { dayText } from '../../runtime/formats/days.ts';
import { upiList } from './shared/call.ts';
import { knownQuery } from './shared/screens.ts';

export { showTickets as load_UPIGetQuery };

export type ShownQuery = ReturnType<typeof shownQuery>;

const shownQuery = (query: UpiQuery) => ({ ...query, day: dayText(query.TICKETREQUESTEDON) });

export async function showTickets(): Promise<void> {
  const fields = { MobileNo: Qzr.custDetails.mobNo };
  const tickets = await upiList(listUpiQueries, fields);
  // Without an answer the map is skipped and fillList receives undefined, which differs from an
  // empty array for a customer with no queries.
  fillList('tickets', tickets?.map(shownQuery));
}

export const openTicket = (row: Element): void => knownQuery.open(recordOf<ShownQuery>(row));

export const backPressed = wayBack({ screen: 'UPI_Menu' });
