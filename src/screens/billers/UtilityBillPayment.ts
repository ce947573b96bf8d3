/*
 * Opens the screen behind a tapped item of the bills tab, and brings back the electricity tab
 * after a bill of the board. A tapped item goes through three stages: reporting, the check for a
 * blocked service, and loading the billers, which Complaints does without.
 */
import { showTab } from '../../kit/tabs/tabs.ts';
import { reportStep } from '../../shell/analytics.ts';
import { isBlocked, tellBlocked } from '../../shell/availability/switches.ts';
import { loadBillers } from '../../shell/billers/master.ts';
import { openScreen } from '../../shell/navigation/screens.ts';
import { tabTurned } from './electricityTab.ts';
import { homeItems } from './shared/home.ts';
import { boardPayment } from './shared/screens.ts';

/** A customer who returns from a bill of the electricity board finds the form as they filled it in. */
export function UtilityBillPayment_Shown(): void {
  const tab = document.getElementById('electricityTab');
  if (!tab || !boardPayment.result()) return;
  showTab(tab.id);
  tabTurned(tab);
}

export async function listClick(tapped: string): Promise<void> {
  // Labels must be unique, since find stops at the first match. An item without its own block is
  // checked under its screen's name.
  const { screen, block = screen, event } = homeItems.find(({ label }) => label === tapped)!;
  reportStep(...event);
  if (isBlocked(block)) tellBlocked(block);
  else if (screen === 'Complaints' || (await loadBillers())) openScreen(screen);
}

export { fetchBill, fetchBrokenTxnDtl, showBoardService, tabTurned } from './electricityTab.ts';
