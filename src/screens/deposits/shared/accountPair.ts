import type { AccountRecord } from '../../../bank/accounts.ts';
import { offerAccounts } from '../../../kit/accounts/chooser.ts';
import { forgiveForm } from '../../../kit/rules/rules.ts';
import { chosenAccount } from '../../../shell/accounts/chosenAccount.ts';
import {
  type AccountFilter,
  type DebitAccount,
  findAccounts,
  offeredAccount,
} from '../../../shell/accounts/debit.ts';
import { tell } from '../../../shell/question.ts';

/** Money goes from one of these accounts to the other. */
export interface Pair {
  deposit: DebitAccount;
  account: DebitAccount;
}

interface Offer extends AccountFilter {
  records?: AccountRecord[];
  chosen?: string;
}

/** Offers the deposits or loans of a screen, and the accounts that go with them. */
export function offerPair(deposits: Offer, accounts: Offer, changed?: () => void): void {
  for (const [id, { records = [], chosen, ...filter }] of Object.entries({
    deposit: deposits,
    account: accounts,
  })) {
    offerAccounts(id, findAccounts(filter, records).map(offeredAccount), {
      chosen,
      changed() {
        forgiveForm();
        changed?.();
      },
    });
  }
}

/** The selected pair. Undefined if the bank has named none that fits, which the customer then reads. */
export function chosenPair(): Pair | undefined {
  const deposit = chosenAccount('deposit');
  const account = chosenAccount('account');
  if (deposit && account) return { deposit, account };
  void tell('PLQ-INFORMATION', 'You are not allowed for this transaction.');
  return undefined;
}
