/*
 * Fetches the customer's registrations, fills the list with them and leads on to one
 * registration's details or to registering. The same function loads the screen and retries the
 * list.
 */
import { fillList, recordOf } from '../../kit/list/list.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { reportStep } from '../../shell/analytics.ts';
import { openScreen } from '../../shell/navigation/screens.ts';
import { tell } from '../../shell/question.ts';
import { fetchRegistrations } from './shared/registrations.ts';
import { registrationDetails } from './shared/screens.ts';

export const backPressed = wayBack({ screen: 'EasbaMenu' });

export async function calleASBAcustDetail(): Promise<void> {
  const found = await fetchRegistrations();
  fillList('registrations', found);
  // Only an empty list goes on to registration. A missing result gives undefined, which isn't 0
  // either, so it returns here.
  if (found?.length !== 0) return;
  await tell('PLQ-INFORMATION', 'No registration available', { ok: 'Proceed to Register' });
  goToRegister();
}

export const goToRegister = (): void => openScreen('ASBARegistrationPage');

export function viewCustDetail(row: Element): void {
  reportStep('e_asba_client_details_click');
  registrationDetails.open(recordOf(row));
}

export { calleASBAcustDetail as load_ViewASBARegistration };
