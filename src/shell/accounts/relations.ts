import { fetchPayingRelations } from '../../bank/accounts.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { fetchRecords } from '../fetchRecords.ts';

/**
 * Fetches the relations to an account that allow the customer to pay from it. An empty list means that all of them
 * do. Undefined means that the bank did not say, and the customer knows why.
 */
export async function fetchRelationTypes(): Promise<string[] | undefined> {
  const request = { tbMbRelationtype: { appid: fernlight.plugin.appId() } };
  const reply = await fetchRecords(fetchPayingRelations, request);
  if (!reply) return undefined;
  return (reply.tbMbRelationtype ?? []).map(({ relationtype }) => relationtype);
}
