import { listServices, type SearchEntry } from '../../../bank/dashboard.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { callBank } from '../../../shell/callBank.ts';
import { belongsTo } from '../../../shell/session/owners.ts';

export const search = belongsTo('customer', {
  members: () => ({ searchModule: undefined as SearchEntry[] | undefined }),
});

/** Fetches the services that the customer can search. The app works without them. */
export async function fetchSearchedServices(custId = Qzr.custDetails.userId): Promise<void> {
  const appversion = fernlight.plugin.getAppversion();
  const searchReq = { appId: 'QZRRLogin', custId, type: 'FETCHALL', appversion } as const;
  const reply = await callBank(listServices, { searchReq }, { background: true, anywhere: true });
  if (reply) search.searchModule = reply.searchMaster;
}

publish(fernlight.app, { SearchMasterService: fetchSearchedServices });
