import { fetchTicket, type TicketRecord } from '../../../bank/trainTickets.ts';
import { callBank } from '../../../shell/callBank.ts';

/** Fetches the ticket of a booking. Returns undefined after telling the customer why there is none. */
export async function findTicket(agentTxnId: string): Promise<TicketRecord | undefined> {
  return (await callBank(fetchTicket, { BookingDetailsEnqReq: { agentTxnId } }))?.Response;
}
