import type { Notice } from '../../../shell/callBank.ts';
import { type BankFile, saveAndOpen } from '../../../shell/documents/bankFiles.ts';
import { tell } from '../../../shell/question.ts';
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
  if (!reply) return;
  const { filename = '', base64FileStr } = reply.ERSTicket?.FinalResponse ?? {};
  // The name decides nothing about the folder.
  const file = { filename: filename.split(/[/\\]/).pop(), base64FileStr };
  const isSaved = Boolean(file.filename && base64FileStr) && (await saveAndOpen(file, 'pdf'));
  if (!isSaved) await tell('PLQ-ERROR', 'The e-ticket could not be saved. Please try again.');
}
