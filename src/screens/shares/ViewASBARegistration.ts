import { fillList, listFailed, recordOf } from '../../kit/list/list.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { store } from '../../runtime/store.ts';
import { reportStep } from '../../shell/analytics.ts';
import { openScreen } from '../../shell/screens.ts';
import { fetchRegistrations, goToRegister, offerToRegister } from './shared/registrations.ts';

export { goToRegister };

export const backPressed = wayBack({ screen: 'EasbaMenu' });

store('EASBA_DETAIL', '');

export async function calleASBAcustDetail(): Promise<void> {
  const found = await fetchRegistrations();
  if (!found) {
    listFailed('registrations');
    return;
  }
  fillList('registrations', found);
  if (found.length === 0) await offerToRegister();
}

export function viewCustDetail(row: Element): void {
  reportStep('e_asba_client_details_click');
  store('EASBA_DETAIL', JSON.stringify(recordOf(row)));
  openScreen('ASBARegistrationDetail');
}

export { calleASBAcustDetail as ViewASBARegistration_Shown };
