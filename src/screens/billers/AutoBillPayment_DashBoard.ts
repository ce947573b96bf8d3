import { wayBack } from '../../kit/views/wayBack';
import { fernlight } from '../../runtime/namespace';
import { store } from '../../runtime/store';
import { loadBillers } from '../../shell/billers/master';
import { endBusy } from '../../shell/busy';
import { watchScreen } from '../../shell/page';
import { tell } from '../../shell/question';
import { fetchRegistrations, isAutomatic, keepRegistrations } from './shared/registrations';

export function load_AutoBillPayment_DashBoard(): void {
  fernlight.app.initSwipeMenu();
}

export function AutoBillPayment_DashBoard_Shown(): void {
  fernlight.app.appUtilitiesInit();
  endBusy();
}

export async function listClick_AutoBillPay(screen: string): Promise<void> {
  const hasLeft = watchScreen();
  store('AUTOBILLPAYSCR', screen);
  // The customer chooses there.
  store('details', '');
  const isReady = screen === 'AutoPayment_Add' ? await loadBillers() : await hasAutopay();
  if (isReady && !hasLeft()) fernlight.util.launchScreen(screen, 9);
}

/** Fetches the billers whose bills pay themselves. Answers false once the customer knows that there are none. */
async function hasAutopay(): Promise<boolean> {
  const registrations = await fetchRegistrations();
  if (!registrations) return false;
  const automatic = registrations.filter(isAutomatic);
  if (automatic.length === 0) {
    await tell('PLQ-INFORMATION', registrations.length > 0 ? 'No Data Found' : 'No Bills Found');
    return false;
  }
  keepRegistrations(automatic);
  return true;
}

export const backPressed = wayBack({ screen: 'UtilityBillPayment' });
