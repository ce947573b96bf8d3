/*
 * Asks the bank for the UPI IDs blocked under the customer's mobile number and fills the list with
 * them.
 */
import { listBlocked } from '../../bank/upiHistory.ts';
import { fillList } from '../../kit/list/list.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { openScreen } from '../../shell/navigation/screens.ts';
import { showAgain } from '../../shell/requests/records.ts';
import { upiList } from './shared/call.ts';

export { showBlocked as load_UPIBlockedListVPA };

export async function showBlocked(): Promise<void> {
  // Registered before the bank is asked, so the registration stands even if the call fails.
  showAgain('blockedUpiIds', showBlocked);
  const fields = { MobileNo: Qzr.custDetails.mobNo };
  // The id must match that of the List on the page.
  fillList('blocked', await upiList(listBlocked, fields));
}

export const blockAnother = (): void => openScreen('UPIBlockedVPA');
export const backPressed = wayBack({ screen: 'UPI_Menu' });
