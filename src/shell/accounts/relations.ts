import { fetchPayingRelations } from '../../bank/accounts.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { store } from '../../runtime/store.ts';
import { callBank } from '../callBank.ts';

/**
 * Fetches the relations to an account that allow the customer to pay from it. An empty list means that all of them
 * do. Undefined means that the bank did not say, and the customer knows why.
 */
export async function fetchRelationTypes(): Promise<string[] | undefined> {
  let types: string[] | undefined;
  const request = { tbMbRelationtype: { appid: fernlight.plugin.appId() } };
  const reply = await callBank(fetchPayingRelations, request, {
    paint: true,
    noRecords: () => {
      types = [];
    },
  });
  if (reply) types = (reply.tbMbRelationtype ?? []).map(({ relationtype }) => relationtype);
  if (types) store('RELATIONTYPEARRAY', types.length > 0 ? types : '');
  return types;
}
