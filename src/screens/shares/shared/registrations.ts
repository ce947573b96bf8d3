import { listRegistrations, type Registration } from '../../../bank/shares.ts';
import type { SeenIn } from '../../../kit/authorise/unseen.ts';
import { textsOf } from '../../../runtime/values.ts';
import { type CallOptions, callBank } from '../../../shell/callBank.ts';

/** The demat accounts that the customer can bid with; nothing once he knows why there are none. */
export async function fetchRegistrations(options: CallOptions): Promise<Registration[] | undefined> {
  const { custId: customerId } = Qzr.custDetails;
  const reply = await callBank(listRegistrations, { asbaWebService: { request: { customerId } } }, options);
  return reply && (reply.asbaWebService.response.registrationDetails ?? []).map(textsOf);
}

/** For orders about a registration whose answer is lost. */
export const seenInRegistrations: SeenIn = ['your registrations', 'ViewASBARegistration'];
