import { showIf } from '../../runtime/page/visibility';
import { askToRegister } from './deletion';
import { viewBillsBillDesk } from './shared/registeredBills';
import { paintRegistrations } from './shared/registeredList';
import { fetchRegistrations } from './shared/registrations';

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
