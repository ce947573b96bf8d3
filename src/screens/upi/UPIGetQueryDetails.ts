import { paintRows } from '../../kit/rows/rows';
import { wayBack } from '../../kit/views/wayBack';
import { writeDate } from '../../runtime/formats/dates';
import { fernlight } from '../../runtime/namespace';
import { setText } from '../../runtime/page/text';
import { endBusy } from '../../shell/busy';
import { readDay } from '../../shell/dates';

/** Looks of the badge, by what the bank says. */
const looks: Record<string, string> = { OPEN: 'waiting', PROGRESS: 'waiting', CLOSE: 'good', CLOSED: 'good' };

export function UPIGetQueryDetails_Shown(): void {
  fernlight.app.appUtilitiesInit();
  const ticket = Qzr.UPIDetails.UPIQuery.selObj;
  if (ticket) {
    const status = ticket.TICKETSTATUS.trim();
    const day = readDay(ticket.TICKETREQUESTEDON);
    setText('ticketStatus', status);
    document.getElementById('ticketStatus')?.classList.add(`badge-${looks[status.toUpperCase()] ?? 'plain'}`);
    paintRows('ticketRows', [
      ['Query number', ticket.TICKETREFID],
      ['Raised on', day ? writeDate(day, 'dd MMM yyyy') : ticket.TICKETREQUESTEDON],
      ['Transaction id', ticket.TRANSACTIONID],
      ['What went wrong', ticket.REMARKS, { letter: true }],
    ]);
  }
  endBusy();
}

export const backPressed = wayBack({ screen: 'UPIGetQuery', search: false });
