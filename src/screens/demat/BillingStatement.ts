import { listDematBills } from '../../bank/demat.ts';
import { fillList, listFailed, recordOf } from '../../kit/list/list.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { setText } from '../../runtime/page/text.ts';
import { store } from '../../runtime/store.ts';
import { rupees } from '../../shell/amountTexts.ts';
import { callBank } from '../../shell/callBank.ts';
import { openScreen } from '../../shell/screens.ts';
import { chosenName, requestFor, withDays } from './shared/statements.ts';

export async function load_BillingStatement(): Promise<void> {
  setText('statementOf', chosenName());
  const reply = await callBank(listDematBills, requestFor('bills'));
  if (!reply) {
    listFailed('bills');
    return;
  }
  const bills = reply.OMBRINERESP.RESPONSEFROMESB?.BillList ?? [];
  fillList(
    'bills',
    bills.map((bill) => ({
      ...bill,
      Period: withDays(bill.Period),
      shownAmount: rupees(bill.Amount),
    })),
  );
}

export function openDematBill(row: Element): void {
  store('DEMATBILL', recordOf(row)?.BillNo);
  openScreen('DEMATBillDetails');
}

export const backPressed = wayBack({ screen: 'DematMenu' });
