/*
 * Handles the four address fields of a form, whose IDs the caller passes in, so that one page can
 * have several addresses. The PIN code leads to the state and city, and the city together with the
 * PIN code to the post offices.
 */
import { fillField } from '../../kit/field/values.ts';
import { pick } from '../../kit/picker/picker.ts';
import { checkField, type Rule, readFields } from '../../kit/rules/rules.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { tell } from '../../shell/question.ts';
import { defineRailwayPin, fetchPostOffices } from './shared/pinCodes.ts';

/**
 * The same keys serve twice: for the IDs of the fields as input, and for the typed values in the
 * result.
 */
type Fields = Record<'address' | 'street' | 'pinCode' | 'postOffice', string>;

export type RailwayAddress = Fields & { state: string; city: string };

/** An address as the railway wants it: its PIN code brings state, city and the post offices to choose from. */
export function defineAddress(fields: Fields) {
  const place = defineRailwayPin(fields.pinCode);

  const isPinCode: Rule = [QzrPattern.pincode, 'Please enter a valid PIN code.'];

  return {
    pinTyped(): void {
      // A post office belongs to its PIN code, so an earlier choice must not outlive a change of
      // the code.
      fillField(fields.postOffice);
      place.typed();
    },

    async choosePostOffice(): Promise<void> {
      const pinCode = typedIn(fields.pinCode);
      // An invalid PIN code leaves `found` undefined, which skips the request for the post offices
      // as well.
      const found = checkField(fields.pinCode, isPinCode) ? await place.place() : undefined;
      const names = found && (await fetchPostOffices(pinCode, found.city));
      if (!names) return;
      // An empty list is an answer without post offices and gets a message here. Undefined means
      // that an earlier step already ended without a result.
      if (names.length === 0) {
        await tell('QZR-LOGIN-TECH');
        return;
      }
      const name = await pick({ title: 'Post office', from: names, show: (title) => ({ title }) });
      if (name) fillField(fields.postOffice, name);
    },

    /** Returns undefined after telling the customer what is wrong. */
    async read(): Promise<RailwayAddress | undefined> {
      const typed = readFields({
        address: [fields.address, [Boolean, 'Please enter the address.']],
        street: [fields.street, [Boolean, 'Please enter the street.']],
        pinCode: [fields.pinCode, isPinCode],
        postOffice: [fields.postOffice, [Boolean, 'Please select the post office.']],
      });
      // The place is looked up only after all four fields have passed their rules. State and city
      // are not typed, so they are joined to the result here.
      const found = typed && (await place.place());
      return found && { ...typed, ...found };
    },
  };
}
