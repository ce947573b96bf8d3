import { momentText } from '../../runtime/formats/days.ts';
import { setText } from '../../runtime/page/text.ts';
import { isNull } from '../../runtime/values.ts';
import { paintRows, type Row } from '../rows/rows.ts';

/** Pending: the bank has taken it on, and the other side has not confirmed it yet. */
export type Look = 'success' | 'pending' | 'failure';

export interface Result {
  look: Look;
  title: string;
  /** Why it failed, or what is still to come. */
  reason?: string;
  /** Given by the bank; a result without them has no such rows. */
  reference?: string;
  time?: string;
  rows?: Row[];
  /** Nothing is paid yet, as with a standing instruction. */
  paysLater?: boolean;
}

/** What "Pay from" and "Pay to" are called once it is done. */
const inPast = (row: Row): Row => row && [row[0].replace(/^Pay (?=from|to)/, 'Paid '), row[1], row[2]];

/** Fills a `ResultView`. */
export function paintResult({ look, title, reason, reference, time, rows = [], paysLater }: Result): void {
  const box = document.getElementById('result_look')!;
  box.dataset.look = look;
  setText('result_title', title);
  setText('result_reason', reason ?? '');
  paintRows('result_rows', [
    !isNull(reference) && ['Reference number', reference],
    !isNull(time) && ['Date and time', momentText(time)],
    ...(look === 'success' && !paysLater ? rows.map(inPast) : rows),
  ]);
  for (const part of box.closest('.view')!.querySelectorAll<HTMLElement>('[data-after]')) {
    part.classList.toggle('dispnone', !part.dataset.after!.split(' ').includes(look));
  }
}

/** The result as a message to somebody else. */
export function resultText(): string {
  const rows = document.querySelectorAll('#result_rows .summary-row');
  const lines = Array.from(rows, (row) => Array.from(row.children, (part) => part.textContent).join(': '));
  return [document.getElementById('result_title')!.textContent, ...lines].join('\n');
}
