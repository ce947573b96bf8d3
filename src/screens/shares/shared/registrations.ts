import type { SeenIn } from '../../../kit/authorise/unseen.ts';
import { asList } from '../../../shell/callBank.ts';
import type { Registration } from './records.ts';
import { type AsbaOptions, askAsba } from './service.ts';

/** The demat accounts that the customer can bid with; nothing once he knows why there are none. */
export async function fetchRegistrations(options?: AsbaOptions): Promise<Registration[] | undefined> {
  const { custId: customerId } = Qzr.custDetails;
  const reply = await askAsba<{ registrationDetails: Registration | Registration[] }>(
    'eASBACustRegView',
    { customerId },
    options,
  );
  return reply && asList(reply.registrationDetails);
}

/** For orders about a registration whose answer is lost. */
export const seenInRegistrations: SeenIn = ['your registrations', 'ViewASBARegistration'];
