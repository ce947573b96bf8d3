/*
 * Runs the list from which the customer picks somebody to pay. Loading turns the shared list to
 * payeesToPay and starts to fill it; choosing a row passes its record to payTo.
 */
import { recordOf } from '../../kit/list/list.ts';
import { allowedAccounts, notAllowed } from '../../shell/accounts/debit.ts';
import { returnTo } from '../../shell/navigation/screens.ts';
import { ask, tell } from '../../shell/question.ts';
import { deletePayee, payTo, type ShownPayee, showPayees, turnList } from './shared/payees.ts';
import { payeesToPay } from './shared/screens.ts';

export { openPayeeForm as Addpayee, showPayees } from './shared/payees.ts';

export function load_TransferPayeeList(): void {
  turnList(payeesToPay);
  void showPayees();
}

export async function TransferPayeeList_Shown(): Promise<void> {
  // Without an account that may be debited there is nothing to pay from, so the customer gets the
  // reason and then returns to the menu.
  if (allowedAccounts().length === 0) {
    await tell(...notAllowed());
    returnTo('TransferMenu');
  }
}

export function payeeListClicked(row: Element): void {
  void payTo(recordOf<ShownPayee>(row));
}

export async function deletepayee(button: Element): Promise<void> {
  const payee = recordOf<ShownPayee>(button);
  // Nothing is deleted unless the customer agrees. The call's id differs from the one in
  // ViewBeneficiary.ts.
  if (await ask(payee.nickname, undefined, 'VYL-PLQ-DEL'))
    await deletePayee(payee, { callId: 'DeleteBeneficiary' });
}
