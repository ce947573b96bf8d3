import { fetchPayingRelations } from '../../bank/accounts.ts';
import { fernlight } from '../../runtime/namespace.ts';
import type { CallOptions } from '../requests/callBank.ts';
import { fetchRecords } from '../requests/fetchRecords.ts';
import { bankRecord } from '../requests/records.ts';

const record = bankRecord('payingRelations', async (options) => {
  const request = { tbMbRelationtype: { appid: fernlight.plugin.appId() } };
  const reply = await fetchRecords(fetchPayingRelations, request, options);
  return reply && (reply.tbMbRelationtype ?? []).map(({ relationtype }) => relationtype);
});

/** The relations to an account that allow the customer to pay from it. An empty list means that all of them do. */
export const payingRelations = {
  ...record,
  /** An empty list can also be a lapse of the bank's, so the next form asks again. */
  latest: async (options?: CallOptions): Promise<string[] | undefined> =>
    record.known()?.length ? record.known() : record.renew(options),
};
