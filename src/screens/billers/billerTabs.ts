import { showIf } from '../../runtime/page/visibility.ts';
import { askToRegister } from './deletion.ts';
import { viewBillsBillDesk } from './shared/registeredBills.ts';
import { paintRegistrations } from './shared/registeredList.ts';
import { fetchRegistrations } from './shared/registrations.ts';

export async function tabTurned(tab: Element): Promise<void> {
  const isList = tab.id === 'registeredTab';
  showIf(!isList, 'proceedButton');
  showIf(isList, 'billsButton');
  if (!isList) return;
  const registrations = await fetchRegistrations();
  paintRegistrations(registrations ?? []);
  if (registrations?.length === 0) await askToRegister();
}

export const viewBills = (): Promise<void> => viewBillsBillDesk();
