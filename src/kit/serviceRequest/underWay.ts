import { setText } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { fetchTickets } from '../../shell/documents/serviceRequests.ts';
import { underWay } from './ids.ts';

/** Names the changes to the customer's details that the bank hasn't made yet. */
export async function showUnderWay(): Promise<void> {
  // The customer waits, so that no row moves down under their finger.
  const open = (await fetchTickets('1', { silent: true })) ?? [];
  const changes = open.filter(
    ({ RequestType }) => /updat/i.test(RequestType) && !/nominee/i.test(RequestType),
  );
  setText(`${underWay}Names`, changes.map(({ RequestType }) => RequestType).join(', '));
  showIf(changes.length > 0, underWay);
}
