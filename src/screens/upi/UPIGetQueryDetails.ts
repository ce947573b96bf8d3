import { paintRows } from '../../kit/rows/rows.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { setText } from '../../runtime/page/text.ts';

/** Looks of the badge, by the query's status. */
const verdicts: Record<string, string> = {
  OPEN: 'waiting',
  PROGRESS: 'waiting',
  CLOSE: 'good',
  CLOSED: 'good',
};

export function UPIGetQueryDetails_Shown(): void {
  const ticket = Qzr.UPIDetails.UPIQuery.selObj;
  if (ticket) {
    const status = ticket.TICKETSTATUS ?? '';
    setText('ticketStatus', status);
    document
      .getElementById('ticketStatus')
      ?.classList.add(`badge-${verdicts[status.toUpperCase()] ?? 'plain'}`);
    paintRows('ticketRows', [
      ['Query number', ticket.TICKETREFID],
      ['Raised on', momentText(ticket.TICKETREQUESTEDON)],
      ['Transaction ID', ticket.TRANSACTIONID],
      ['What went wrong', ticket.REMARKS, { letter: true }],
    ]);
  }
}

export const backPressed = wayBack({ screen: 'UPIGetQuery' });
