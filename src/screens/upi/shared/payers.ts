import { offerAccounts } from '../../../kit/accounts/chooser';
import type { OfferedAccount } from '../../../shell/accounts/chosen';
import { chosenRecord } from '../../../shell/chosen';
import type { LinkedAccount } from './details';

/** Shows linked accounts in an `AccountChooser`, each with its payment address: that is what the other side sees. */
export function offerLinkedAccounts(id: string, accounts: LinkedAccount[], chosen?: string): void {
  offerAccounts(
    id,
    accounts.map((account): LinkedAccount & OfferedAccount => ({
      ...account,
      Label: `${account.BANKNAME} ${account.MASKEDACCNO}`,
      AccountNo: account.PAYERADDR,
      BalanceAvail: '',
    })),
    { chosen },
  );
}

export const chosenLinkedAccount = (id: string): LinkedAccount | undefined => chosenRecord(id);
