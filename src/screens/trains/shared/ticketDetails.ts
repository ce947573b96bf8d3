import type { TicketRecord } from './records.ts';
import { askRailway } from './service.ts';

/** Fetches the ticket of a booking; nothing once the customer knows why there is none. */
export async function fetchTicket(clientTransactionId: string): Promise<TicketRecord | undefined> {
  const request = { BookingDetailsEnqReq: { agentTxnId: clientTransactionId.trim() } };
  const reply = await askRailway<{ Response: TicketRecord }>('IrctcBookingDetails', request, {
    otherCode: 'nothing',
  });
  return reply?.Response;
}
