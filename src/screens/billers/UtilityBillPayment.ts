import { wayBack } from '../../kit/views/wayBack.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { retrieve, store } from '../../runtime/store.ts';
import { reportStep } from '../../shell/analytics.ts';
import { fetchDIZBillerCommon } from '../../shell/billers/master.ts';
import { displayblockmsg, isBlocked } from '../../shell/blockList.ts';
import { openScreen } from '../../shell/screens.ts';
import { homeItems } from './shared/home.ts';

export function load_UtilityBillPayment(): void {
  // A favourite of the electricity board only leads here. If it stayed, the next transfer would use it.
  store('FAVTRANS', '');
}

/** A customer who returns from a bill of the electricity board finds the form as they filled it in. */
export function UtilityBillPayment_Shown(): void {
  const isBack = Qzr.tneb.isTnebBack && fernlight.data.prevscrid === 'TNEB';
  if (isBack) document.getElementById('electricityTab')?.click();
}

export function listClick(tapped: string): void {
  const { screen, block = screen, event } = homeItems.find(({ label }) => label === tapped)!;
  if (isBlocked(block)) displayblockmsg(block);
  else if (screen === 'Complaints') openScreen(screen);
  else {
    store('BILLPAYSCR', screen);
    void fetchDIZBillerCommon();
  }
  reportStep(...event);
}

/** The billers have arrived: opens the item that the customer tapped. */
export function retrieveBillerCB(): void {
  openScreen(retrieve('BILLPAYSCR'));
}

export { fetchBill, fetchBrokenTxnDtl, showBoardService, tabTurned } from './electricityTab.ts';

export const backPressed = wayBack({});
