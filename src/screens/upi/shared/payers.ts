import type { LinkedAccount } from '../../../bank/upiAccounts.ts';
import { offerAccounts } from '../../../kit/accounts/chooser.ts';
import type { Row } from '../../../kit/rows/rows.ts';
import type { OfferedAccount } from '../../../shell/accounts/chosen.ts';
import { chosenRecord } from '../../../shell/chosen.ts';
import { hasPin, upiAccountName } from './accounts.ts';

interface Offer {
  /** The address selected at first. If not given, the first one is. */
  chosen?: string;
  /** Runs when the customer selects another account. */
  changed?: (account: LinkedAccount) => void;
}

/** Shows the account beside its payment address, as few customers know it by that alone. */
export const payerRows = (account: LinkedAccount): Row[] => [
  ['Pay from', account.PAYERADDR],
  ['Account', upiAccountName(account)],
];

/** Shows linked accounts in an `AccountChooser`, each with its payment address, which is what the other side sees. */
export function offerLinkedAccounts(id: string, accounts: LinkedAccount[], offer: Offer = {}): void {
  offerAccounts(
    id,
    accounts.map((account): LinkedAccount & OfferedAccount & { PINTXT: string } => ({
      ...account,
      Label: upiAccountName(account),
      AccountNo: account.PAYERADDR,
      BalanceAvail: '',
      PINTXT: hasPin(account) ? 'is set' : 'is not set yet',
    })),
    offer,
  );
}

export const chosenLinkedAccount = (id: string): LinkedAccount | undefined => chosenRecord(id);
