import { mobileNumber } from '../../../shell/formats/mobileNumber.ts';
import type { Contact } from './screens.ts';

/** An entry as the phone has it. Android knows the whole name, iOS its parts. */
export type Entry = Record<string, string | undefined>;

const numbers = ['phoneMobile', 'phoneWork', 'phoneHome'];
/** Characters of the shortest mobile number. */
const shortest = 10;

/** The numbers that can be paid, each with its name. */
export function contactsOf(entries: Entry[], isIOS: boolean): Contact[] {
  return entries
    .flatMap((entry) =>
      numbers
        .map((kind) => entry[kind] ?? '')
        .filter(Boolean)
        .map((number) =>
          isIOS ? iosContact(entry, number) : { firstName: entry.displayName ?? '', phoneHome: number },
        ),
    )
    .filter(({ firstName, phoneHome }) => firstName !== '' && phoneHome.length >= shortest);
}

function iosContact({ firstName, middleName, lastName }: Entry, number: string): Contact {
  const phoneHome = number.replace(/\s/g, '');
  return { firstName: [firstName, middleName, lastName].filter(Boolean).join(' ') || phoneHome, phoneHome };
}

/** Numbers are written in many ways. This form is for comparing them. */
const bare = (number: string) => number.replace(/\W/g, '').replace(/^91(?=\d{10}$)/, '');

/** The customer's own name for a number, or undefined if it isn't in the address book. */
export const nameInContacts = (number: string, contacts: Contact[]): string | undefined =>
  contacts.find(({ phoneHome }) => bare(phoneHome) === bare(number))?.firstName;

/** A name in the form that the network accepts. */
export const plainName = (name: string): string =>
  name
    .replace(/^\+91\s*/, '')
    .replace(/[^\w\s]/g, '')
    .replace(/\s+/g, ' ')
    .trim();

/** The contacts whose name or number contains the text, however the number is written. */
export function findContacts(text: string, contacts: Contact[]): Contact[] {
  const wanted = text.toLowerCase();
  // Names in other scripts have no plain form: only the digits beside them would be left.
  const name = /[a-z]/.test(wanted) ? plainName(wanted) : '';
  const number = /\p{L}/u.test(wanted) ? '' : mobileNumber(text);
  return contacts.filter(
    ({ firstName, phoneHome }) =>
      [firstName, phoneHome].some((part) => part.toLowerCase().includes(wanted)) ||
      // Few customers type the punctuation of a name, as in "Dr. Rao-Menon".
      (name !== '' && plainName(firstName).toLowerCase().includes(name)) ||
      (number !== '' && mobileNumber(phoneHome).includes(number)),
  );
}
