import { recordOf } from '../../kit/list/list.ts';
import { showTab } from '../../kit/tabs/tabs.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { retrieve, store } from '../../runtime/store.ts';
import { getAllowedCASATxnAccount } from '../../shell/accounts/debit.ts';
import { ask, tell } from '../../shell/question.ts';
import { returnTo } from '../../shell/screens.ts';
import { deletePayee, type PayeeRow, payTo, showPayees } from './shared/payees.ts';

export { openPayeeForm as Addpayee, showPayees } from './shared/payees.ts';

export const backPressed = wayBack();

export function load_TransferPayeeList(): void {
  Qzr.SelectPayee.payDetail = {};
}

export async function TransferPayeeList_Shown(): Promise<void> {
  if (getAllowedCASATxnAccount().length === 0) {
    await tell('PLQ-INFORMATION', 'You are not allowed for this transaction.');
    returnTo('TransferMenu');
    return;
  }
  const kind = retrieve('TRANSFERFRONT');
  if (kind) showTab(kind);
  await showPayees();
}

export function transTypeChange(tab: HTMLElement): void {
  store('TRANSFERFRONT', tab.id);
}

export function payeeListClicked(row: Element): void {
  void payTo(recordOf<PayeeRow>(row));
}

export async function deletepayee(button: Element): Promise<void> {
  const payee = recordOf<PayeeRow>(button);
  if (await ask(payee.nickname, undefined, 'VYL-PLQ-DEL'))
    await deletePayee(payee, { callId: 'DeleteBeneficiary' });
}
