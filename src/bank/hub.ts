/*
 * Describes two independent services: one asks for a call to the customer, the other lists
 * accounts for agency payments. They share no state and can be used in any order.
 */
import { asText } from '../runtime/values.ts';
import type { AccountRecord } from './accounts.ts';
import { codes, meant, type Reason, technical, vouchedReasonOf } from './answers.ts';
import type { Envelope, Enveloped } from './envelope.ts';
import type { CustomerId } from './ids.ts';
import type { Service } from './service.ts';

/** Asks the bank to call the customer. The answer says when. */
export const askForCall: Service<Envelope<{ CustID: CustomerId }>, Enveloped<string>> = {
  name: 'CallBackService_Req',
  callId: 'CallBackService',
  // Only the presence of text decides the verdict; its wording isn't examined.
  says: ({ OMBRINMOBRES: answer }) => ({ verdict: asText(answer.Response) ? 'success' : 'empty' }),
};

/** The accounts that agencies may ask to pay from. */
export const listAgencyAccounts: Service<
  { DepositLoanInitReq: { Type: 'INIT' } },
  {
    PFMSAuthorizationResp: Reason & { statusCode: string; response?: { CASAAccountArray?: AccountRecord[] } };
  }
> = {
  name: 'PFMSEPAInitValidator',
  callId: '',
  // The verdict rests on the code alone, so a success may come without `CASAAccountArray`. Callers
  // must handle a missing list.
  says: ({ PFMSAuthorizationResp: answer }) => ({
    verdict: meant(answer.statusCode, codes),
    ...vouchedReasonOf(answer),
  }),
  failure: { otherStatus: technical },
};
