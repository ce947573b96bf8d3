import type { UserId } from '../../../bank/ids.ts';
import { literal } from '../../../runtime/messages.ts';
import { retrieve, store } from '../../../runtime/store.ts';
import { isServiceOpen } from '../../../shell/availability/switches.ts';
import { ask } from '../../../shell/question.ts';
import { maskedCustomerId } from './maskedId.ts';
import { removal } from './newSession.ts';
import { addUser, deleteUser } from './removal.ts';

declare module '../../../runtime/store.ts' {
  interface Stored {
    /** "Y" once a customer has agreed that their profile is deleted, until they can register again. */
    DELETE_PROFILE_FLOW: string;
  }
}

/**
 * Deletes a profile if the customer agrees, and registers the phone again. Without a profile they can't log in, so the
 * bank must be taking registrations. `question` is the bank's own.
 */
export async function registerAgain(customerId: UserId, question?: string): Promise<void> {
  const text =
    question ||
    `Are you sure you want to de-register your profile ${maskedCustomerId(customerId)} and proceed with re-registration?`;
  const labels = { yes: literal('LIT_OK'), no: literal('LIT_CANCEL') };
  const agrees = isServiceOpen('RegisterNew') && (await ask(text, labels));
  // Only now: a link may have closed the question before the customer answered.
  store('MAVRO_REREGISTER_NOW', '');
  if (!agrees) return;
  store('DELETE_PROFILE_FLOW', 'Y');
  await deleteUser(customerId);
}

/** Continues a new registration of this phone that the customer asked for in their last session. */
export async function offerReRegistration(): Promise<void> {
  const customerId = retrieve('MAVRO_REREGISTER_USERID');
  if (retrieve('DELETE_PROFILE_FLOW') === 'Y') addUser();
  else if (retrieve('MAVRO_REREGISTER_NOW') === 'Y' && customerId) {
    await registerAgain(customerId, removal.ANDRIODPROFILEDELETECONFALERT);
  }
}
