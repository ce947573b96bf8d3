import { showIf } from '../../runtime/page/visibility.ts';
import { openScreen } from '../../shell/screens.ts';
import { askToRegister } from './deletion.ts';
import { showRegistered as showList } from './shared/registrationList.ts';
import { registrations } from './shared/registrations.ts';

export async function tabTurned(tab: Element): Promise<void> {
  const isList = tab.id === 'registeredTab';
  showIf(!isList, 'proceedButton');
  showIf(isList, 'billsButton');
  if (isList) await showRegistered();
}

export async function showRegistered(): Promise<void> {
  await showList();
  if (registrations.known()?.length === 0) await askToRegister();
}

export const viewBills = (): void => openScreen('ViewPayBills');
