import { recordOf } from '../../kit/list/list.ts';
import { showTab } from '../../kit/tabs/tabs.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { leaveTo } from '../../kit/views/wayOut.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { retrieve, store } from '../../runtime/store.ts';
import { ask } from '../../shell/question.ts';
import { deletePayee, listInFront, type PayeeRow, payeeKinds, payTo, showPayees } from './shared/payees.ts';

export { openPayeeForm as Addpayee, showPayees } from './shared/payees.ts';

/** The next visit starts with the first kind again. */
export const backPressed = wayBack(() => {
  store('PAYEEFERFRONT', '0');
  leaveTo();
});

export function load_ViewBeneficiary(): void {
  Qzr.SelectPayee.payDetail = {};
}

export async function ViewBeneficiary_Shown(): Promise<void> {
  const number = retrieve('PAYEEFERFRONT') || '0';
  showTab(payeeKinds.find((one) => one.number === number)!.tab);
  // A customer who returns from a transfer finds the same list as before.
  const isBack = payeeKinds.some(({ screen }) => screen === fernlight.data.prevscrid);
  await showPayees({ again: !isBack });
}

export function payeeListClicked(row: Element): void {
  keepKind();
  void payTo(recordOf<PayeeRow>(row));
}

export async function deletepayee(button: Element): Promise<void> {
  const payee = recordOf<PayeeRow>(button);
  keepKind();
  const question =
    'Do you want to delete the selected Payee?<br>* Associated favourite entries will be removed';
  if (await ask(question)) await deletePayee(payee, { callId: 'Beneficiary', reply: 'Beneficiary' });
}

/** Keeps the selected kind for the customer's return. */
function keepKind(): void {
  store('PAYEEFERFRONT', listInFront().number);
}
