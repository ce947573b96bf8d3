import type { Grievance, Tier } from '../../../bank/serviceRequests.ts';
import { screenWith } from '../../../shell/given.ts';

/** The text that the customer is asked to agree to. */
export const paymentConsent = screenWith<{ base64: string; Languages: string[] }>('DigitalPaymentSecurity');

/** What a grievance can be about, or those that the customer has raised. */
interface Grievances {
  data?: Tier[];
  GrievanceData?: Grievance[];
}
export const newGrievance = screenWith<Grievances>('RaiseNewGrievance');
export const knownGrievances = screenWith<Grievances>('CheckGrievanceStatus');
