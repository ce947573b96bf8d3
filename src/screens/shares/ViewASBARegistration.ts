import { fillList, listFailed, recordOf } from '../../kit/list/list.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { store } from '../../runtime/store.ts';
import { reportStep } from '../../shell/analytics.ts';
import { tell } from '../../shell/question.ts';
import { fetchRegistrations } from './shared/registrations.ts';

export const backPressed = wayBack({ screen: 'EasbaMenu' });

store('EASBA_DETAIL', '');

export async function ViewASBARegistration_Shown(): Promise<void> {
  await calleASBAcustDetail();
}

export async function calleASBAcustDetail(): Promise<void> {
  let isEmpty = false;
  const found = await fetchRegistrations({
    noRecords() {
      isEmpty = true;
    },
  });
  if (!found && !isEmpty) {
    listFailed('registrations');
    return;
  }
  fillList('registrations', found ?? []);
  if (isEmpty) await offerToRegister();
}

async function offerToRegister(): Promise<void> {
  await tell('PLQ-INFORMATION', 'No registration available', { ok: 'Proceed to Register' });
  goToRegister();
}

export function goToRegister(): void {
  fernlight.util.launchScreen('ASBARegistrationPage', 9);
}

export function viewCustDetail(row: Element): void {
  reportStep('e_asba_client_details_click');
  store('EASBA_DETAIL', JSON.stringify(recordOf(row)));
  fernlight.util.launchScreen('ASBARegistrationDetail', 9);
}
