/*
 * Loads the demat bills into the page's list and opens the one that is tapped, by its number.
 */
import { type DematBill, listDematBills } from '../../bank/demat.ts';
import { fillList, recordOf } from '../../kit/list/list.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { rupees } from '../../shell/amounts/amountTexts.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { dematPage, nameSubject, requestFor, withDays } from './shared/statements.ts';

export type ShownBill = ReturnType<typeof shownBill>;

/**
 * Period replaces the bank's own text, because it comes after the spread. Amount stays as it was,
 * beside shownAmount.
 */
const shownBill = (bill: DematBill) => ({
  ...bill,
  Period: withDays(bill.Period),
  shownAmount: rupees(bill.Amount),
});

export async function load_BillingStatement(): Promise<void> {
  nameSubject('BillingStatement');
  const reply = await callBank(listDematBills, requestFor('BillingStatement'));
  // Without a reply, fillList gets that missing reply itself; a reply without bills gives an empty
  // list. So a failure can be told from having no bills.
  fillList('bills', reply && (reply.OMBRINERESP.RESPONSEFROMESB?.BillList ?? []).map(shownBill));
}

export function openDematBill(row: Element): void {
  dematPage('DEMATBillDetails').open(recordOf<ShownBill>(row).BillNo);
}

export const backPressed = wayBack({ screen: 'DematMenu' });
