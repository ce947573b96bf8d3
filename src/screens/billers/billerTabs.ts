import { listFailed } from '../../kit/list/list.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { askToRegister } from './deletion.ts';
import { registeredList } from './shared/ids.ts';
import { viewBillsBillDesk } from './shared/registeredBills.ts';
import { paintRegistrations } from './shared/registrationList.ts';
import { fetchRegistrations } from './shared/registrations.ts';

export async function tabTurned(tab: Element): Promise<void> {
  const isList = tab.id === 'registeredTab';
  showIf(!isList, 'proceedButton');
  showIf(isList, 'billsButton');
  if (isList) await showRegistered();
}

export async function showRegistered(): Promise<void> {
  const registrations = await fetchRegistrations();
  if (!registrations) {
    listFailed(registeredList);
    return;
  }
  paintRegistrations(registrations);
  if (registrations.length === 0) await askToRegister();
}

export const viewBills = (): Promise<void> => viewBillsBillDesk();
