import { fernlight, publish } from '../../../runtime/namespace.ts';
import { callBank } from '../../../shell/callBank.ts';
import { belongsTo } from '../../../shell/session/owners.ts';

/** The services that the bank's search has for him. */
belongsTo('customer', { members: () => ({ searchModule: undefined }) });

/** Fetches the services that the search finds. Without them the app goes on. */
async function SearchMasterService(custId = Qzr.custDetails.userId): Promise<void> {
  const appversion = fernlight.plugin.getAppversion();
  const request = { searchReq: { appId: 'QZRRLogin', custId, type: 'FETCHALL', appversion } };
  const reply = await callBank('SearchMasterService_Req', request, {
    callId: 'SearchMasterService',
    background: true,
    anywhere: true,
  });
  if (reply?.status === 'success') Qzr.searchModule = reply.searchMaster;
}

const app = { SearchMasterService };
publish(fernlight.app, app);
type Published = typeof app;
declare module '../../../runtime/namespace.ts' {
  interface App extends Published {}
}
