import { fetchGrievances } from '../../../bank/serviceRequests.ts';
import type { SeenIn } from '../../../kit/authorise/unseen.ts';
import { openService } from '../../../kit/serviceEntry/serviceEntry.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { belongsTo } from '../../../shell/session/owners.ts';

belongsTo('customer', { members: () => ({ RaiseNewGrievance: {}, CheckGrievanceStatus: {} }) });

/** Asks the bank whether the customer can raise a grievance, or for those already raised, and opens the screen. */
function GrievanceTicket(
  type: 'INIT' | 'FETCH',
  screen: 'RaiseNewGrievance' | 'CheckGrievanceStatus',
): Promise<void> {
  return openService({
    service: fetchGrievances,
    body: () => ({ RaiseGrievanceInitReq: { type } }),
    options: { callId: screen, paint: true },
    keep({ RaiseGrievanceInitRes: { response } }) {
      if (type === 'INIT') Qzr.RaiseNewGrievance = response ?? {};
      // A new grievance makes the list out of date, so it is fetched again when the customer returns to it.
      Qzr.CheckGrievanceStatus = type === 'FETCH' ? { GrievanceData: [], ...response } : {};
    },
    screen,
  });
}

export const openGrievances = (): Promise<void> => GrievanceTicket('FETCH', 'CheckGrievanceStatus');

/** Where customers can see the outcome if the bank's reply to a grievance is lost. */
export const seenInGrievances: SeenIn = ['your grievances', openGrievances];

const common = { GrievanceTicket };
publish(fernlight.app.common, common);
type Published = typeof common;
declare module '../../../runtime/namespace.ts' {
  interface Common extends Published {}
}
