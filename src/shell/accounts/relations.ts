import { fetchPayingRelations } from '../../bank/accounts.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { fetchRecords } from '../fetchRecords.ts';
import { bankRecord } from '../records.ts';

/** The relations to an account that allow the customer to pay from it. An empty list means that all of them do. */
export const payingRelations = bankRecord('payingRelations', async (options) => {
  const request = { tbMbRelationtype: { appid: fernlight.plugin.appId() } };
  const reply = await fetchRecords(fetchPayingRelations, request, options);
  return reply && (reply.tbMbRelationtype ?? []).map(({ relationtype }) => relationtype);
});
