import { listServices, type SearchEntry } from '../../../bank/dashboard.ts';
import type { UserId } from '../../../bank/ids.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { isFromEndedSession, isLoggedIn, sessionMark } from '../../../runtime/server/mark.ts';
import { callBank } from '../../../shell/requests/callBank.ts';
import { belongsTo } from '../../../shell/session/owners.ts';
import { activeUser } from '../../../shell/users/activeUser.ts';

type Services = SearchEntry[] | undefined;

export const search = belongsTo('customer', {
  members: () => ({ searchModule: undefined as Services }),
});

/** What the login screen has fetched for one of the phone's users. A login forgets all else, but not this. */
let early: { user: UserId; services: Promise<Services> } | undefined;

/** Fetches the list while the customer types the PIN. After the login, it would hold up what they tap first. */
export function fetchServicesEarly(): void {
  const user = activeUser()?.custId;
  if (!user || user === early?.user || isLoggedIn()) return;
  early = { user, services: fetchServices(user) };
}

/** Fetches the services that the customer can search. The app works without them. */
export async function fetchSearchedServices(custId = Qzr.custDetails.userId): Promise<void> {
  const session = sessionMark();
  const known = early?.user === custId ? early.services : undefined;
  early = undefined;
  const services = (await known) ?? (await fetchServices(custId));
  if (services && !isFromEndedSession(session)) search.searchModule = services;
}

async function fetchServices(custId: UserId): Promise<Services> {
  const appversion = fernlight.plugin.getAppversion();
  const searchReq = { appId: 'QZRRLogin', custId, type: 'FETCHALL', appversion } as const;
  const reply = await callBank(listServices, { searchReq }, { background: true, anywhere: true });
  return reply?.searchMaster;
}

publish(fernlight.app, { SearchMasterService: fetchSearchedServices });
