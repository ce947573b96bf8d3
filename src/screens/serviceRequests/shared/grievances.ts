import type { SeenIn } from '../../../kit/authorise/unseen.ts';
import { openService } from '../../../kit/serviceEntry/serviceEntry.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { belongsTo } from '../../../shell/session/owners.ts';

/** What a grievance can be about. */
export interface Tier {
  TIER1_CODE: string;
  TIER1_DESC: string;
}

/** A grievance that the customer has raised. */
export interface Grievance {
  GrievanceTicketId: string;
  TicketCreatedTime?: string;
  GrievanceTicketRefNum?: string;
  GrievanceTitle?: string;
}

/** How one stands. */
export interface GrievanceStatus {
  TICKETNO?: string;
  STATUS?: string;
  BANK_RESPONSE?: string;
  CREATION_DATETIME?: string;
  ISSUE_DESCRIPTION?: string;
}

/** Something that was asked or answered about one. */
export interface Query {
  TICKET_NO: string;
  RAISED_QUERY: string;
  ACTION_BY: string;
  RAISED_DATE_TIME: string;
}

const noData = (): {
  RaiseNewGrievance: { data?: Tier[] };
  CheckGrievanceStatus: { GrievanceData?: Grievance[] };
} => ({
  RaiseNewGrievance: {},
  CheckGrievanceStatus: {},
});
belongsTo('customer', { members: noData });

type GrievanceScreen = keyof ReturnType<typeof noData>;

/** Asks the bank whether the customer can raise a grievance, or for those that he has raised, and opens the screen. */
function GrievanceTicket(type: 'INIT' | 'FETCH', screen: GrievanceScreen): Promise<void> {
  return openService({
    service: 'RaiseGrievanceInitValidator',
    body: () => ({ RaiseGrievanceInitReq: { type } }),
    options: {
      callId: screen,
      paint: true,
      result: { node: 'RaiseGrievanceInitRes', otherCode: 'information' },
      failure: { otherStatus: ['QZR-LOGIN-TECH'] },
    },
    keep: ({ response }) => Object.assign(Qzr, noData(), { [screen]: response ?? {} }),
    screen,
  });
}

export const openGrievances = (): Promise<void> => GrievanceTicket('FETCH', 'CheckGrievanceStatus');

/** Where a customer sees what became of a grievance when the bank's answer is lost. */
export const seenInGrievances: SeenIn = ['your grievances', openGrievances];

const common = { GrievanceTicket };
publish(fernlight.app.common, common);
type Published = typeof common;
declare module '../../../runtime/namespace.ts' {
  interface Common extends Published {}
}
