import { type BidAccount, listBidAccounts } from '../../../bank/shares.ts';
import type { SeenIn } from '../../../kit/authorise/unseen.ts';
import { openScreen } from '../../../shell/navigation/screens.ts';
import { tell } from '../../../shell/question.ts';
import type { CallOptions } from '../../../shell/requests/callBank.ts';
import { fetchOwn } from './ownRecords.ts';

/**
 * Returns the demat accounts that the customer can bid with, or undefined after telling them why they didn't arrive.
 */
export async function fetchRegistrations(options?: CallOptions): Promise<BidAccount[] | undefined> {
  const found = await fetchOwn(listBidAccounts, options);
  return found && (found.registrationDetails ?? []);
}

export const goToRegister = (): void => openScreen('ASBARegistrationPage');

/** Nobody can bid without a demat account. */
export async function offerToRegister(): Promise<void> {
  await tell('PLQ-INFORMATION', 'No registration available', { ok: 'Proceed to Register' });
  goToRegister();
}

/** For orders about a registration whose answer is lost. */
export const seenInRegistrations: SeenIn = ['your registrations', 'ViewASBARegistration'];
