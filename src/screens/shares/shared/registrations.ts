import { type BidAccount, listBidAccounts } from '../../../bank/shares.ts';
import type { SeenIn } from '../../../kit/authorise/unseen.ts';
import type { CallOptions } from '../../../shell/requests/callBank.ts';
import { fetchOwn } from './ownRecords.ts';

/**
 * Returns the demat accounts that the customer can bid with, or undefined after telling them why they didn't arrive.
 */
export async function fetchRegistrations(options?: CallOptions): Promise<BidAccount[] | undefined> {
  const found = await fetchOwn(listBidAccounts, options);
  return found && (found.registrationDetails ?? []);
}

/** For orders about a registration whose answer is lost. */
export const seenInRegistrations: SeenIn = ['your registrations', 'ViewASBARegistration'];
