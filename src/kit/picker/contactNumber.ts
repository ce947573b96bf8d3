import { askPhone, isForbidden } from '../../bridge/askPhone.ts';
import { asList } from '../../runtime/values.ts';
import { mobileNumber } from '../../shell/formats/mobileNumber.ts';
import { tell } from '../../shell/question.ts';
import { pick } from './picker.ts';

export const contactsForbidden =
  "Please allow Mavro to see your contacts in your phone's settings, and try again.";

/** The mobile number of a contact that the customer picks on the phone, or undefined without one. */
export async function pickContactNumber(): Promise<string | undefined> {
  const { ok, reply } = await askPhone('fetchContact', {});
  if (!ok) {
    // Most customers have only closed the list.
    if (isForbidden(reply)) await tell('PLQ-INFORMATION', contactsForbidden);
    return undefined;
  }
  const { name, phoneno } = reply;
  const numbers = asList(phoneno);
  if (numbers.length === 0) await tell('PLQ-INFORMATION', 'This contact has no phone number.');
  const number =
    numbers.length > 1
      ? await pick({ title: name, from: numbers, show: (title) => ({ title }), search: 'Search numbers' })
      : numbers[0];
  return number && mobileNumber(number);
}
