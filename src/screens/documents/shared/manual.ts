import { callBank } from '../../../shell/callBank.ts';
import { tell } from '../../../shell/question.ts';
import { belongsTo } from '../../../shell/session/owners.ts';

/** A document of the app's manual, and its place there. */
export interface ManualRecord {
  MAIN_MENU_HEADING: string;
  /** Empty where the main heading is itself a document. */
  SUB_MENU_HEADING: string;
  LOCATION: string;
  PDF_NAME: string;
  MAIN_MENU_NUMBER: string;
  SUB_MENU_NUMBER: string;
}

export interface ManualReply {
  statusCode: string;
  UserManualDetails?: ManualRecord[];
  PDFBase64?: string;
  error?: string;
  errorMessage?: string;
}

belongsTo('customer', { globals: () => ({ UserManualDetails: [] }) });

declare global {
  var UserManualDetails: ManualRecord[];
}

/** Asks for the list of documents, or for one of them. Nothing once the customer knows why there is none. */
export async function askManual(request: object): Promise<ManualReply | undefined> {
  const reply = await callBank<ManualReply>('userManualpdfDownload', request, {
    paint: true,
    failure: { otherStatus: ['QZR-LOGIN-TECH'] },
  });
  if (!reply || reply.statusCode === '0') return reply;
  const { error, errorMessage } = reply.statusCode === '1' ? reply : {};
  if (error) await tell('PLQ-INFO-001', error);
  else if (errorMessage) await tell('PLQ-ERROR', errorMessage);
  else await tell('QZR-LOGIN-TECH');
  return undefined;
}
