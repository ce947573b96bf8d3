import { wayBack } from '../../kit/views/wayBack.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { store } from '../../runtime/store.ts';
import { loadBillers } from '../../shell/billers/master.ts';
import { tell } from '../../shell/question.ts';
import { fetchRegistrations, isAutomatic, keepRegistrations } from './shared/registrations.ts';

export async function listClick_AutoBillPay(screen: string): Promise<void> {
  // The customer chooses there.
  store('details', '');
  const isReady = screen === 'AutoPayment_Add' ? await loadBillers() : await hasAutopay();
  if (isReady) fernlight.util.launchScreen(screen, 9);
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

export const backPressed = wayBack({}, { always: true });
