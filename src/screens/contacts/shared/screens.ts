import type { RecentPayee } from '../../../bank/contacts.ts';
import { screenWith } from '../../../shell/navigation/given.ts';

/** A number in the phone's address book. A person with several numbers has a record for each. */
export interface Contact {
  firstName: string;
  phoneHome: string;
}

export const contactList = screenWith<{ contacts: Contact[]; recents: RecentPayee[] }>('PayToContacts');
