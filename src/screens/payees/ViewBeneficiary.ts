/*
 * Runs the list where the customer manages payees. Loading turns the shared list to allPayees and
 * fills it, choosing a row passes its record to payTo, and deleting asks first.
 */
import { recordOf } from '../../kit/list/list.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { ask } from '../../shell/question.ts';
import { deletePayee, payTo, type ShownPayee, showPayees, turnList } from './shared/payees.ts';
import { allPayees, transferTo } from './shared/screens.ts';

export { openPayeeForm as Addpayee, showPayees } from './shared/payees.ts';

export function load_ViewBeneficiary(): void {
  turnList(allPayees);
  // A customer who returns from a transfer finds the same list as before.
  const isBack = Object.values(transferTo).some(({ screen }) => screen === fernlight.data.prevscrid);
  // If the previous screen is one of those in transferTo, again is false; from any other screen it
  // is true.
  void showPayees({ again: !isBack });
}

export function payeeListClicked(row: Element): void {
  void payTo(recordOf<ShownPayee>(row));
}

export async function deletepayee(button: Element): Promise<void> {
  const payee = recordOf<ShownPayee>(button);
  const question =
    'Do you want to delete the selected Payee?<br>* Associated favourite entries will be removed';
  // The title names the payee, as the question itself doesn't. This call gives a name for the
  // reply besides its id.
  if (await ask(question, { title: payee.nickname }))
    await deletePayee(payee, { callId: 'Beneficiary', reply: 'Beneficiary' });
}
