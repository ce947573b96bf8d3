import { wayBack } from '../../kit/views/wayBack.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { fetchRegistrations, type RegisteredBiller } from './shared/registrations.ts';

/** Fetched at each opening: the customer comes back from changing them. */
let registrations: RegisteredBiller[] | undefined;

export async function ManageBillerBBPS_Shown(): Promise<void> {
  registrations = await fetchRegistrations();
}

export async function openRegistered(screen: string): Promise<void> {
  registrations ??= await fetchRegistrations();
  if (registrations) fernlight.util.launchScreen(screen, 9);
}

export const backPressed = wayBack({ screen: 'UtilityBillPayment' });
