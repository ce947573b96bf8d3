import { dropPayee, enablePayee, type UpiPayee } from '../../bank/upiPayees.ts';
import type { SeenIn } from '../../kit/authorise/unseen.ts';
import { fillField } from '../../kit/field/values.ts';
import { fillList, listFailed, recordOf } from '../../kit/list/list.ts';
import { pick } from '../../kit/picker/picker.ts';
import { showTab } from '../../kit/tabs/tabs.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { watchScreen } from '../../runtime/loader/watch.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { ask } from '../../shell/question.ts';
import { openScreen } from '../../shell/screens.ts';
import type { IconName } from '../../theme/icons.ts';
import { upiCall } from './shared/call.ts';
import { savedPayees } from './shared/lookups.ts';
import { payeeRows } from './shared/payees.ts';

const lists = ['VPA_PayeeList', 'IFSC_PayeeList'];

export async function UPIViewBeneficiary_Shown(): Promise<void> {
  // Whoever comes back from adding an account finds the accounts.
  if (Qzr.UPIDetails.addpayee.BenefType === 'IFSC') showTab('accountTab');
  Qzr.UPIDetails.addpayee = {};
  await callGetBenefList();
}

/** Answers whether the payees have come. */
async function callGetBenefList(when?: { anew: boolean }): Promise<boolean> {
  const payees = await savedPayees('UPIViewBeneficiary', when);
  if (payees) paint();
  else for (const list of lists) listFailed(list);
  return payees !== undefined;
}

function paint(): void {
  fillList('VPA_PayeeList', payeeRows('1'));
  fillList('IFSC_PayeeList', payeeRows('2'));
}

/** Each tab begins with all its payees. */
function endSearch(): void {
  for (const list of lists) fillField(`${list}_search`);
  if (Qzr.UPIDetails.UPIPayeeList.length > 0) paint();
}

function callAddBeneficiary(): void {
  const isAccount = document.querySelector('#accountTab[aria-selected=true]');
  Qzr.UPIDetails.addpayee = { BenefType: isAccount ? 'IFSC' : 'VPA', PrevScr: fernlight.data.scrid };
  openScreen('UPICreateBeneficiary');
}

interface Action {
  title: string;
  icon: IconName;
  run(payee: UpiPayee): Promise<void>;
}

const enable: Action = { title: 'Enable', icon: 'unlock', run: (payee) => change(payee, '0') };
const disable: Action = { title: 'Disable', icon: 'blocked', run: (payee) => change(payee, '1') };
const remove: Action = { title: 'Delete', icon: 'delete', run: removePayee };

async function openContextMenu(control: Element): Promise<void> {
  const payee = recordOf<UpiPayee>(control);
  const from = [payee.STATUS === '0' ? disable : enable, remove];
  const action = await pick({ title: payee.BENEFICIARYNAME, from, show: (one) => one });
  await action?.run(payee);
}

async function removePayee(payee: UpiPayee): Promise<void> {
  if (await ask(payee.BENEFICIARYNAME, undefined, 'VYL-QZR-DEL-UPIBEN')) await change(payee, '2');
}

/** A change whose answer is lost shows in the list as the bank has it. */
const seenIn: SeenIn = ['your payees', () => callGetBenefList({ anew: true })];

/** Enables ("0"), disables ("1") or deletes ("2") a payee. */
async function change({ BENIREFID }: UpiPayee, status: '0' | '1' | '2'): Promise<void> {
  const { UPIDetails } = Qzr;
  const hasLeft = watchScreen();
  const answer =
    status === '0'
      ? await upiCall(enablePayee, { BeneRefId: BENIREFID }, { callId: BENIREFID, seenIn })
      : await upiCall(
          dropPayee,
          { BeneRefId: BENIREFID, Status: status },
          { callId: `${BENIREFID} ${status}`, seenIn },
        );
  if (!answer) return;
  const isOther = (payee: UpiPayee) => payee.BENIREFID !== BENIREFID;
  UPIDetails.UPIPayeeList =
    status === '2'
      ? UPIDetails.UPIPayeeList.filter(isOther)
      : UPIDetails.UPIPayeeList.map((payee) => (isOther(payee) ? payee : { ...payee, STATUS: status }));
  if (!hasLeft()) paint();
}

export const upiviewbenef = {
  callGetBenefList: () => callGetBenefList(),
  endSearch,
  callAddBeneficiary,
  openContextMenu,
};
export const backPressed = wayBack({ screen: 'UPI_LandingPage' });
