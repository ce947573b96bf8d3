/*
 * Shows the saved payees in two lists and lets the customer add, enable, disable or delete them.
 * Type "1" stands for payees with a UPI ID and "2" for those with an account, in the lists, the
 * tabs and the payee form alike. Payees already known are painted at once; otherwise both lists
 * are renewed. A menu on each payee leads to the change orders.
 */
import { dropPayee, enablePayee, type UpiPayee } from '../../bank/upiPayees.ts';
import type { SeenIn } from '../../kit/authorise/unseen.ts';
import { fillList, recordOf, renewLists } from '../../kit/list/list.ts';
import { showTab } from '../../kit/tabs/tabs.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { ask } from '../../shell/question.ts';
import { showAgain } from '../../shell/requests/records.ts';
import { chooseAction } from './actions.ts';
import { changeUpi } from './shared/call.ts';
import { type ShownUpiPayee, savedPayees, shownPayees } from './shared/payees.ts';
import { payeeForm } from './shared/screens.ts';

const lists: ElementId[] = ['VPA_PayeeList', 'IFSC_PayeeList'];

export async function UPIViewBeneficiary_Shown(): Promise<void> {
  const added = payeeForm.result();
  // After a payee was added, its tab comes to the front: "2" opens the accounts, another type the
  // UPI IDs. Without a result the tab is left alone.
  if (added) showTab(added === '2' ? 'accountTab' : 'addressTab');
  await callGetBenefList();
}

async function callGetBenefList({ background = false } = {}): Promise<void> {
  // Registers a repeat of this load under "upiPayees"; the repeat runs with the background flag
  // set.
  showAgain('upiPayees', () => callGetBenefList({ background: true }));
  // An empty known list has length 0 and so is fetched again, just like one that isn't known yet.
  if (savedPayees.known()?.length) paint();
  else await renewLists(lists, savedPayees, paint, { callId: 'UPIViewBeneficiary', background });
}

function paint(): void {
  fillList('VPA_PayeeList', shownPayees('1'));
  fillList('IFSC_PayeeList', shownPayees('2'));
}

function callAddBeneficiary(): void {
  payeeForm.open(document.querySelector('#accountTab[aria-selected=true]') ? '2' : '1');
}

async function openContextMenu(control: Element): Promise<void> {
  const payee = recordOf<ShownUpiPayee>(control);
  await chooseAction(payee.BENEFICIARYNAME, payee, [
    payee.STATUS === '0'
      ? { title: 'Disable', icon: 'blocked', run: () => change(payee, '1') }
      : { title: 'Enable', icon: 'unlock', run: () => change(payee, '0') },
    { title: 'Delete', icon: 'delete', run: removePayee },
  ]);
}

async function removePayee(payee: UpiPayee): Promise<void> {
  if (await ask(payee.BENEFICIARYNAME, undefined, 'VYL-QZR-DEL-UPIBEN')) await change(payee, '2');
}

/** Enables ("0"), disables ("1") or deletes ("2") a payee. */
async function change({ BENIREFID: BeneRefId }: UpiPayee, Status: '0' | '1' | '2'): Promise<void> {
  const seenIn: SeenIn = ['your payees', 'UPIViewBeneficiary'];
  if (Status === '0') await changeUpi(enablePayee, { BeneRefId }, { callId: BeneRefId, seenIn });
  else await changeUpi(dropPayee, { BeneRefId, Status }, { callId: `${BeneRefId} ${Status}`, seenIn });
}

export const upiviewbenef = {
  callGetBenefList,
  callAddBeneficiary,
  openContextMenu,
};
export const backPressed = wayBack({ screen: 'UPI_LandingPage' });
