/*
 * Describes the services behind the help pages: the list of user manuals, the content of one
 * manual, and the request for a call. Both manual services are the same object under two types, so
 * a change to it affects both.
 */
import { asText } from '../runtime/values.ts';
import { type Answer, codes, meant, reasonOf, technical } from './answers.ts';
import type { Envelope, Enveloped } from './envelope.ts';
import type { CustomerId } from './ids.ts';
import type { Said, Service } from './service.ts';

export interface ManualRecord {
  MAIN_MENU_HEADING: string;
  /** Empty if the main heading is itself a document. */
  SUB_MENU_HEADING: string;
  LOCATION: string;
  PDF_NAME: string;
  MAIN_MENU_NUMBER: string;
  SUB_MENU_NUMBER: string;
}

interface ManualAnswer extends Answer {
  error?: string;
}

/**
 * `satisfies` checks the object without widening it, which lets it be assigned to both typed
 * services below.
 */
const manual = {
  name: 'userManualpdfDownload',
  // `notice` stands after the spread, so it replaces one from `reasonOf`, even when there is no
  // `error`.
  says: ({ statusCode, error, ...answer }: ManualAnswer): Said => ({
    verdict: meant(statusCode, codes),
    ...reasonOf(answer),
    notice: error ? ['PLQ-INFO-001', error] : undefined,
  }),
  failure: { otherStatus: technical },
} satisfies Service<object, ManualAnswer>;

export const fetchManual: Service<{ type: 'init' }, ManualAnswer & { UserManualDetails?: ManualRecord[] }> =
  manual;

export const fetchManualPage: Service<
  { LOCATION: string; PDF_NAME: string },
  ManualAnswer & { PDFBase64?: string }
> = manual;

/** Asks the bank to call the customer. The answer says when. */
export const askForCall: Service<Envelope<{ CustID: CustomerId }>, Enveloped<string>> = {
  name: 'CallBackService_Req',
  callId: 'CallBackService',
  // An answer without text is 'empty', not a failure.
  says: ({ OMBRINMOBRES: answer }) => ({ verdict: asText(answer.Response) ? 'success' : 'empty' }),
};
