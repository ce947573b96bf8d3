import type { LinkedAccount } from '../../../bank/upiAccounts.ts';
import { offerAccounts } from '../../../kit/accounts/chooser.ts';
import type { Row } from '../../../kit/rows/rows.ts';
import type { OfferedAccount } from '../../../shell/accounts/chosen.ts';
import { chosenRecord } from '../../../shell/chosen.ts';
import { hasPin, nameOf } from './accounts.ts';

interface Offer {
  /** The address that is in front at first; the first one unless given. */
  chosen?: string;
  /** Runs when the customer has turned to another account. */
  changed?: (account: LinkedAccount) => void;
}

/** Says whose money a payment takes: few customers know their accounts by the payment address. */
export const payerRows = (account: LinkedAccount): Row[] => [
  ['Pay from', account.PAYERADDR],
  ['Account', nameOf(account)],
];

/** Shows linked accounts in an `AccountChooser`, each with its payment address: that is what the other side sees. */
export function offerLinkedAccounts(id: string, accounts: LinkedAccount[], offer: Offer = {}): void {
  offerAccounts(
    id,
    accounts.map((account): LinkedAccount & OfferedAccount & { PINTXT: string } => ({
      ...account,
      Label: nameOf(account),
      AccountNo: account.PAYERADDR,
      BalanceAvail: '',
      PINTXT: hasPin(account) ? 'is set' : 'is not set yet',
    })),
    offer,
  );
}

export const chosenLinkedAccount = (id: string): LinkedAccount | undefined => chosenRecord(id);
