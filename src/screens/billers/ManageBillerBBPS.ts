import { wayBack } from '../../kit/views/wayBack';
import { fernlight } from '../../runtime/namespace';
import { watchScreen } from '../../shell/page';
import { fetchRegistrations, type RegisteredBiller } from './shared/registrations';

/** Fetched at each opening: the customer comes back from changing them. */
let registrations: RegisteredBiller[] | undefined;

export function load_ManageBillerBBPS(): void {
  fernlight.app.initSwipeMenu();
}

export async function ManageBillerBBPS_Shown(): Promise<void> {
  fernlight.app.appUtilitiesInit();
  registrations = await fetchRegistrations();
}

export async function openRegistered(screen: string): Promise<void> {
  const hasLeft = watchScreen();
  registrations ??= await fetchRegistrations();
  if (registrations && !hasLeft()) fernlight.util.launchScreen(screen, 9);
}

export const backPressed = wayBack({ screen: 'UtilityBillPayment' });
