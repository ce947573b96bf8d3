import { fetchGrievances } from '../../../bank/serviceRequests.ts';
import type { SeenIn } from '../../../kit/authorise/unseen.ts';
import { openService } from '../../../kit/serviceEntry/serviceEntry.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { knownGrievances, newGrievance } from './screens.ts';

/** Asks the bank whether the customer can raise a grievance, or for those already raised, and opens the screen. */
export function openGrievanceScreen(type: 'INIT' | 'FETCH'): Promise<void> {
  const screen = type === 'INIT' ? newGrievance : knownGrievances;
  return openService({
    service: fetchGrievances,
    body: () => ({ RaiseGrievanceInitReq: { type } }),
    options: { callId: screen.screen },
    // A new grievance makes the list out of date, so it is fetched again when the customer returns to it.
    keep: () => knownGrievances.keep({}),
    screen,
    given: ({ RaiseGrievanceInitRes: { response } }) => ({ GrievanceData: [], ...response }),
  });
}

export const openGrievances = (): Promise<void> => openGrievanceScreen('FETCH');

/** Where customers can see the outcome if the bank's reply to a grievance is lost. */
export const seenInGrievances: SeenIn = ['your grievances', openGrievances];

publish(fernlight.app.common, { GrievanceTicket: openGrievanceScreen });
