import { fillList, listFailed, recordOf } from '../../kit/list/list.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { setText } from '../../runtime/page/text.ts';
import { store } from '../../runtime/store.ts';
import { rupees } from '../../shell/amountTexts.ts';
import { asList } from '../../shell/callBank.ts';
import { askDemat, chosenName, withDays } from './shared/statements.ts';

/** What the depository charges for a while. */
export interface DematBill {
  BillNo: string;
  Period: string;
  Amount: string;
}

export async function load_BillingStatement(): Promise<void> {
  setText('statementOf', chosenName());
  const answer = await askDemat<{ BillList?: DematBill | DematBill[] }>('bills');
  if (!answer) {
    listFailed('bills');
    return;
  }
  const bills = asList<DematBill>(answer.content?.BillList);
  fillList(
    'bills',
    bills.map((bill) => ({
      ...bill,
      Period: withDays(bill.Period),
      shownAmount: rupees(bill.Amount),
    })),
  );
}

export function openBill(row: Element): void {
  store('DEMATBILL', recordOf(row)?.BillNo);
  fernlight.util.launchScreen('DEMATBillDetails', 9);
}

export const backPressed = wayBack({ screen: 'DematMenu' });
