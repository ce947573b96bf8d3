import { fillList, recordOf } from '../../kit/list/list.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { reportStep } from '../../shell/analytics.ts';
import { fetchRegistrations, goToRegister, offerToRegister } from './shared/registrations.ts';
import { registrationDetails } from './shared/screens.ts';

export { goToRegister };

export const backPressed = wayBack({ screen: 'EasbaMenu' });

export async function calleASBAcustDetail(): Promise<void> {
  const found = await fetchRegistrations();
  fillList('registrations', found);
  if (found?.length === 0) await offerToRegister();
}

export function viewCustDetail(row: Element): void {
  reportStep('e_asba_client_details_click');
  registrationDetails.open(recordOf(row));
}

export { calleASBAcustDetail as load_ViewASBARegistration };
