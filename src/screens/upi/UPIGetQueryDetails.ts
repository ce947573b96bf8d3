/*
 * Paints the query that knownQuery carries: its status goes into a coloured badge and its other
 * data into rows of text.
 */
import { paintRows } from '../../kit/rows/rows.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { writtenDay } from '../../runtime/formats/days.ts';
import { setText } from '../../runtime/page/text.ts';
import { knownQuery } from './shared/screens.ts';

/** Looks of the badge, by the query's status. */
const looks: Record<string, string> = {
  OPEN: 'waiting',
  PROGRESS: 'waiting',
  CLOSE: 'good',
  CLOSED: 'good',
};

export function UPIGetQueryDetails_Shown(): void {
  const ticket = knownQuery.given();
  const status = ticket.TICKETSTATUS ?? '';
  setText('ticketStatus', status);
  // Only the lookup ignores case; the badge keeps the text as it was sent. So "Closed" is looked
  // up as CLOSED and gets badge-good, while a missing or unlisted status gets badge-plain.
  const look = looks[status.toUpperCase()] ?? 'plain';
  document.getElementById('ticketStatus')!.classList.add(`badge-${look}`);
  paintRows('ticketRows', [
    ['Query number', ticket.TICKETREFID],
    ['Raised on', writtenDay(ticket.TICKETREQUESTEDON)],
    ['Transaction ID', ticket.TRANSACTIONID],
    ['What went wrong', ticket.REMARKS, { letter: true }],
  ]);
}

export const backPressed = wayBack({ screen: 'UPIGetQuery' });
