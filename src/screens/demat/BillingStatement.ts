import { fillList, listFailed, recordOf } from '../../kit/list/list';
import { wayBack } from '../../kit/views/wayBack';
import { fernlight } from '../../runtime/namespace';
import { setText } from '../../runtime/page/text';
import { store } from '../../runtime/store';
import { rupees } from '../../shell/amounts';
import { asList } from '../../shell/callBank';
import { watchScreen } from '../../shell/page';
import { askDemat, chosenName, keepDates } from './shared/statements';

/** What the depository charges for a while. */
export interface DematBill {
  BillNo: string;
  Period: string;
  Amount: string;
}

export async function load_BillingStatement(): Promise<void> {
  fernlight.app.initSwipeMenu();
  setText('statementOf', chosenName());
  const hasLeft = watchScreen();
  const answer = await askDemat<{ BillList?: DematBill | DematBill[] }>('bills');
  if (hasLeft()) return;
  if (!answer) {
    listFailed('bills');
    return;
  }
  const bills = asList<DematBill>(answer.content?.BillList);
  fillList(
    'bills',
    bills.map((bill) => ({
      ...bill,
      Period: keepDates(bill.Period),
      shownAmount: rupees(bill.Amount),
    })),
  );
}

export function BillingStatement_Shown(): void {
  fernlight.app.appUtilitiesInit();
}

export function openBill(row: Element): void {
  store('DEMATBILL', recordOf(row)?.BillNo);
  fernlight.util.launchScreen('DEMATBillDetails', 9);
}

export const backPressed = wayBack({ screen: 'DematMenu' });
