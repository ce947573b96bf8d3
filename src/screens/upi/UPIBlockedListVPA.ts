import { type BlockedAddress, listBlocked, unblockAddress } from '../../bank/upiHistory.ts';
import type { SeenIn } from '../../kit/authorise/unseen.ts';
import { fillList, recordOf } from '../../kit/list/list.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { openScreen } from '../../shell/navigation/screens.ts';
import { showAgain } from '../../shell/requests/records.ts';
import { changeUpi, upiList } from './shared/call.ts';

export { showBlocked as load_UPIBlockedListVPA };

export async function showBlocked(): Promise<void> {
  // The customer waits: a second tap would unblock the ID that moves up.
  showAgain('blockedUpiIds', showBlocked);
  const fields = { MobileNo: Qzr.custDetails.mobNo };
  fillList('blocked', await upiList(listBlocked, fields));
}

export async function unblock(control: Element): Promise<void> {
  const { PAYERADDR: PayerAddr, PAYEEADDR: PayeeAddr } = recordOf<BlockedAddress>(control);
  const fields = { PayerAddr, PayeeAddr, MobileNo: Qzr.custDetails.mobNo };
  const seenIn: SeenIn = ['your blocked UPI IDs', 'UPIBlockedListVPA'];
  await changeUpi(unblockAddress, fields, { seenIn });
}

export const blockAnother = (): void => openScreen('UPIBlockedVPA');
export const backPressed = wayBack({ screen: 'UPI_Menu' });
