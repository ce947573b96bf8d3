import type { Grievance, Tier } from '../../../bank/serviceRequests.ts';
import { screenOnlyWith, screenWith } from '../../../shell/navigation/given.ts';

/** What a grievance can be about, or those that the customer has raised. */
interface Grievances {
  data?: Tier[];
  GrievanceData?: Grievance[];
}
export const newGrievance = screenWith<Grievances>('RaiseNewGrievance');
export const knownGrievances = screenWith<Grievances>('CheckGrievanceStatus');

/** `option` selects the requests, for `listTickets`. */
export interface TicketList {
  option: string;
  title: string;
}
export const otherTickets = screenOnlyWith<TicketList>('ViewOtherTickets');
