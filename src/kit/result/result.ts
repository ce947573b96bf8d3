import type { Verdict } from '../../bank/service.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { setText } from '../../runtime/page/text.ts';
import { isNull } from '../../runtime/values.ts';
import { paintRows, type Row } from '../rows/rows.ts';
import { isAgainOffered } from './tryAgain.ts';

export interface Result {
  verdict: Verdict;
  title: string;
  /** Why it failed, or what is still to come. */
  reason?: string;
  /** Given by the bank; a result without them has no such rows. */
  reference?: string;
  /** What the history of such orders calls it, if that isn't "Reference number". */
  referenceName?: string;
  time?: string;
  rows?: Row[];
  /** Nothing is paid yet, as with a standing instruction. */
  paysLater?: boolean;
}

/** What the rows of a confirmation are called once it is done: "Paid from" and "Paid to". */
const past: [RegExp, string][] = [
  [/^Pay (the (money|loan) )?(?=from|to)/, 'Paid '],
  [/^You will receive/, 'You received'],
];
const inPast = (row: Row): Row =>
  row && [past.reduce((label, [now, then]) => label.replace(now, then), row[0]), row[1], row[2]];

export function paintResult(result: Result): void {
  const { verdict, title, reason, reference, referenceName, time, rows = [], paysLater } = result;
  const box = document.getElementById('result_look')!;
  box.dataset.verdict = verdict;
  setText('result_title', title);
  setText('result_reason', reason ?? '');
  paintRows('result_rows', [
    !isNull(reference) && [referenceName ?? 'Reference number', reference],
    !isNull(time) && ['Date and time', momentText(time)],
    ...(verdict === 'success' && !paysLater ? rows.map(inPast) : rows),
  ]);
  const shown: string[] = verdict === 'failure' && isAgainOffered() ? [verdict, 'again'] : [verdict];
  for (const part of box.closest('.view')!.querySelectorAll<HTMLElement>('[data-after]')) {
    part.classList.toggle('dispnone', !part.dataset.after!.split(' ').some((after) => shown.includes(after)));
  }
}
