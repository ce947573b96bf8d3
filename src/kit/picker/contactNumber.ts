import { askPhone } from '../../bridge/askPhone.ts';
import { asList } from '../../runtime/values.ts';
import { mobileNumber } from '../../shell/formats/mobileNumber.ts';
import { pick } from './picker.ts';

/** The mobile number of a contact that the customer picks on the phone, or undefined without one. */
export async function pickContactNumber(): Promise<string | undefined> {
  const { ok, reply } = await askPhone('fetchContact', {});
  if (!ok) return undefined;
  const { name, phoneno } = reply;
  // A contact may have no number.
  const numbers = asList(phoneno);
  const number =
    numbers.length > 1
      ? await pick({ title: name, from: numbers, show: (title) => ({ title }), search: 'Search numbers' })
      : numbers[0];
  return number && mobileNumber(number);
}
