import type { Notice } from '../../../shell/callBank.ts';
import { type BankFile, saveAndOpen } from '../../../shell/documents/bankFiles.ts';
import { askRailway } from './service.ts';

export interface TicketFile {
  ERSTicket: { FinalResponse: BankFile };
}

/** Saves the e-ticket of a booking on the phone and opens it. */
export async function downloadTicket(agentTxnId: string | undefined, withoutText?: Notice): Promise<void> {
  const request = { BookingDetailsEnqReq: { agentTxnId } };
  const reply = await askRailway<TicketFile>('IrctcFetchERSDocDetails', request, {
    otherCode: ['QZR-LOGIN-TECH'],
    withoutText,
  });
  if (reply) await saveAndOpen(reply.ERSTicket?.FinalResponse, 'pdf');
}
