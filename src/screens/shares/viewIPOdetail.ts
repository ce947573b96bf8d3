/*
 * Fills the list of bids with the customer's applications, and passes the record behind a chosen
 * row on to the screen that `placedApplication` opens.
 */
import { fillList, recordOf } from '../../kit/list/list.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { fetchApplications } from './shared/applications.ts';
import { placedApplication } from './shared/screens.ts';

export const backPressed = wayBack({ screen: 'EasbaMenu' });

export async function loadIPOBids(): Promise<void> {
  fillList('ipoBids', await fetchApplications());
}

export function viewIPOBid(row: Element): void {
  placedApplication.open(recordOf(row));
}

export { loadIPOBids as load_viewIPOdetail };
