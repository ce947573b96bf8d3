/*
 * Shows the account entries that match an order made on another screen, with totals of money in
 * and money out, and offers them for download. The order is taken once, when the module loads, and
 * both the page and the downloads work from it. Loading paints the heading, waits for the entries
 * and passes them to the painter, which gives each one a uniform flow mark before anything is
 * listed or summed. The downloads send the order again with a format instead of using the painted
 * rows.
 */
import type { StatementEntry } from '../../bank/statements.ts';
import { fillList } from '../../kit/list/list.ts';
import { closeSheet } from '../../kit/sheet/sheet.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { leaveTo, type WayOut } from '../../kit/views/wayOut.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { figures } from '../../runtime/formats/numbers.ts';
import { setText } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { money } from '../../shell/amounts/amountTexts.ts';
import { hundredths, plainAmount } from '../../shell/amounts/moneySums.ts';
import { reportStep } from '../../shell/analytics.ts';
import { entriesToShow, type ShownEntry } from './shared/miniStatements.ts';
import { statement } from './shared/screens.ts';
import { downloadEntries } from './shared/statementDownload.ts';
import { loadStatement } from './statements.ts';

export { showEntry } from './entrySheet.ts';

/**
 * Balance is display text here, with its own label, or empty when the entry has none.
 */
export type PassbookEntry = ShownEntry & { balance: string };

const form: WayOut = { screen: 'Epassbook' };
const order = statement.given();
const { direction } = order;

export async function load_EpassbookView(): Promise<void> {
  setText('EpassView_Acct_No3', order.accNo);
  setText('EpassView_Acct_No1', momentText(order.fromDate));
  setText('EpassView_Acct_No2', momentText(order.toDate));
  // Without a statement to show, the customer returns to the page that asked for it.
  const entries = await loadStatement(order, direction, () => leaveTo(form));
  // An empty array still counts as a statement and is painted, which shows the "noEntries" notice.
  if (entries) paint(order.accNo, entries);
}

/** The bank marks payments with "D" or "DR". */
const flowOf = (type = '') => (/^dr?$/i.test(type) ? 'Dr' : 'Cr');

function paint(account: string, entries: StatementEntry[]): void {
  // Flows must be made uniform first, because the totals compare transType with exactly "Cr" and
  // "Dr". An entry marked "d" would otherwise be in neither sum.
  const marked = entries.map((entry) => ({ ...entry, transType: flowOf(entry.transType) }));
  const shown = entriesToShow(account, marked).map((entry): PassbookEntry => {
    const balance = figures(entry.transBalance);
    // An empty balance stays empty, so no row shows the word "Balance" by itself.
    return { ...entry, balance: balance && `Balance ${balance}` };
  });
  fillList('acc_stmt_list', shown);
  showIf(shown.length === 0, 'noEntries');
  showIf(shown.length > 0, 'statementTotals');
  // An order for one direction hides the total of the other: "Debit" hides money in and "Credit"
  // hides money out. Any other direction shows both.
  showIf(direction !== 'Debit', 'totalIn');
  showIf(direction !== 'Credit', 'totalOut');
  document.getElementById('downloadStatement')!.toggleAttribute('disabled', shown.length === 0);
  setText('moneyIn', total(shown, 'Cr'));
  setText('moneyOut', total(shown, 'Dr'));
}

function total(entries: ShownEntry[], flow: string): string {
  const amounts = entries.filter(({ transType }) => transType === flow);
  // Adds in whole hundredths to avoid the rounding errors of decimal fractions: 100.50 and 20.25
  // add up as 10050 + 2025 = 12075. An amount that can't be read counts as 0 and doesn't spoil the
  // sum.
  const sum = amounts.reduce((total, { transAmount }) => total + (hundredths(transAmount) || 0), 0);
  // The first entry's currency stands for the whole list. With no entries it is undefined, but
  // then the totals are hidden.
  return money(plainAmount(sum), entries[0]?.currency);
}

export const DownloadLoanPdf = (): void => download('PDF', 'casa_pdf_download_click');
export const DownloadLoanExcel = (): void => download('XLSX', 'casa_excel_download_click');

function download(format: 'PDF' | 'XLSX', event: string): void {
  reportStep(event);
  closeSheet('option_modal_main_div');
  // Not awaited: the sheet is already closed while the file is being prepared.
  void downloadEntries(order, format);
}

export const backPressed = wayBack(form);
