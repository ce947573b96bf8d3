/*
 * Swaps the buttons of the billers page as its tabs turn, and loads the registered billers when
 * theirs opens.
 */
import { showIf } from '../../runtime/page/visibility.ts';
import { openScreen } from '../../shell/navigation/screens.ts';
import { ask } from '../../shell/question.ts';
import { openAddition } from './entries.ts';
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
  // Only a list known to be empty leads to the offer; an undefined one has no length, so it ends
  // here as well.
  if (registrations.known()?.length !== 0) return;
  const text = 'No Billers added. Kindly register the biller to view.';
  if (await ask(text, { yes: 'Register', no: 'Cancel' }, 'PLQ-CONF-001')) openAddition();
}

export const viewBills = (): void => openScreen('ViewPayBills');
