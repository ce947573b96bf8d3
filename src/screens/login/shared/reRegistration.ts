import { literal } from '../../../runtime/messages.ts';
import { retrieve, store } from '../../../runtime/store.ts';
import { ask } from '../../../shell/question.ts';
import { maskedCustomerId } from './maskedId.ts';
import { addUserBtn, deleteAddedUser } from './removal.ts';

/** Asked before a profile is deleted, unless the bank sends its own text. */
export function deletionQuestion(customerId: string): string {
  return `Are you sure you want to de-register your profile ${maskedCustomerId(customerId)} and proceed with re-registration?`;
}

/** Continues a new registration of this phone that the customer asked for in their last session. */
export async function offerReRegistration(): Promise<void> {
  if (retrieve('DELETE_PROFILE_FLOW') === 'Y') {
    addUserBtn();
    return;
  }
  if (retrieve('MAVRO_REREGISTER_NOW') !== 'Y') return;
  const customerId = retrieve('MAVRO_REREGISTER_USERID');
  const text =
    Qzr.ANDRIODPROFILEDELETECONFALERT ||
    retrieve('AndroidreProfileDeleteConfAlert') ||
    deletionQuestion(customerId);
  const agreed = await ask(text, { yes: literal('LIT_OK'), no: literal('LIT_CANCEL') });
  // Only now: a link may have closed the question before the customer answered.
  store('MAVRO_REREGISTER_NOW', '');
  if (!agreed || !customerId) return;
  store('DELETE_PROFILE_FLOW', 'Y');
  void deleteAddedUser(customerId);
}
