import type { LinkedAccount } from '../../../bank/upiAccounts.ts';
import { offerAccounts } from '../../../kit/accounts/chooser.ts';
import type { Row } from '../../../kit/rows/rows.ts';
import type { AccountFace } from '../../../shell/accounts/chosenAccount.ts';
import { chosenRecord } from '../../../shell/chosenRecord.ts';
import { hasPin, upiAccountName } from './accounts.ts';

/** Shows the account beside its payment address, as few customers know it by that alone. */
export const addressRows = (label: string, account: LinkedAccount): Row[] => [
  [label, account.PAYERADDR],
  ['Account', upiAccountName(account)],
];

/** A linked account, as an `AccountChooser` shows it. */
export type PayerCard = LinkedAccount & AccountFace & { PINTXT: string };

/**
 * Shows linked accounts in an `AccountChooser`, each with its payment address, which is what the other side sees. The
 * `chosen` address comes first in sight.
 */
export function offerLinkedAccounts(id: ElementId, accounts: LinkedAccount[], chosen?: string): void {
  const cards = accounts.map(
    (account): PayerCard => ({
      ...account,
      Label: upiAccountName(account),
      AccountNo: account.PAYERADDR,
      BalanceAvail: '',
      PINTXT: hasPin(account) ? `${account.DLENGTH} digits` : 'is not set yet',
    }),
  );
  offerAccounts(id, cards, { chosen });
}

export const chosenLinkedAccount = (id: ElementId): LinkedAccount | undefined => chosenRecord(id);
