/*
 * Turns the tapped row back into its record and shows that record in the sheet `entrySheet`. The
 * page must contain `EntrySheet`, whose summary receives the rows.
 */
import { recordOf } from '../../kit/list/list.ts';
import { paintRows } from '../../kit/rows/rows.ts';
import { openSheet } from '../../kit/sheet/sheet.ts';
import { writtenDay } from '../../runtime/formats/days.ts';
import { money } from '../../shell/amounts/amountTexts.ts';
import type { ShownEntry } from './shared/miniStatements.ts';

/** Shows everything that the bank knows about a transaction. */
export function showEntry(control: Element): void {
  const entry = recordOf<ShownEntry | null>(control);
  // A control without a record opens nothing.
  if (!entry) return;
  // The first label is the meaning itself, such as "Money out" for a `Dr` entry, or "Repayment"
  // for a `Cr` entry on a loan.
  paintRows('entryRows', [
    [entry.meaning, money(entry.transAmount, entry.currency)],
    ['For', entry.transDesc],
    ['Date', writtenDay(entry.transDate)],
    ['Reference', entry.transRefNo],
    ['Balance after', money(entry.transBalance, entry.currency)],
  ]);
  openSheet('entrySheet');
}
