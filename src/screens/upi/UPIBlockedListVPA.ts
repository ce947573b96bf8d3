import { type Blocked, listBlocked, unblockAddress } from '../../bank/upiHistory.ts';
import type { SeenIn } from '../../kit/authorise/unseen.ts';
import { fillList, listFailed, recordOf } from '../../kit/list/list.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { whileHere } from '../../runtime/loader/watch.ts';
import { openScreen } from '../../shell/screens.ts';
import { upiCall, upiList } from './shared/call.ts';

export async function UPIBlockedListVPA_Shown(): Promise<void> {
  await showBlocked();
}

/** Answers whether they have come. */
export async function showBlocked(): Promise<boolean> {
  const fields = { MobileNo: Qzr.custDetails.mobNo };
  const blocked = await upiList(listBlocked, fields);
  if (blocked) fillList('blocked', blocked);
  else listFailed('blocked');
  return blocked !== undefined;
}

const seenIn: SeenIn = ['your blocked UPI IDs', showBlocked];

export async function unblock(control: Element): Promise<void> {
  const { PAYERADDR: PayerAddr, PAYEEADDR: PayeeAddr } = recordOf<Blocked>(control);
  const fields = { PayerAddr, PayeeAddr, MobileNo: Qzr.custDetails.mobNo };
  const showChanged = whileHere(() => void showBlocked());
  if (await upiCall(unblockAddress, fields, { seenIn })) showChanged();
}

export const blockAnother = (): void => openScreen('UPIBlockedVPA');
export const backPressed = wayBack({ screen: 'UPI_Menu' });
