import { fetchTicketFile } from '../../../bank/trainTickets.ts';
import { saveAndOpen } from '../../../shell/documents/bankFiles.ts';
import { callBank } from '../../../shell/requests/callBank.ts';

/** Saves the e-ticket of a booking on the phone and opens it. */
export async function downloadTicket(
  agentTxnId: string | undefined,
  service = fetchTicketFile,
): Promise<void> {
  const reply = await callBank(service, { BookingDetailsEnqReq: { agentTxnId } });
  if (reply) await saveAndOpen(reply.ERSTicket?.FinalResponse, 'pdf');
}
