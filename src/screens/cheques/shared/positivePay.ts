import type { ChequeCodes, PositivePay } from '../../../bank/cheques.ts';
import { type DebitAccount, findAccounts, offeredAccount } from '../../../shell/accounts/debit.ts';

export type ChequeAccount = DebitAccount & ChequeCodes;

/** The accounts whose cheques can be confirmed in advance. */
export function chequeAccounts({ CASAAccList: accounts = [] }: PositivePay = {}): ChequeAccount[] {
  return findAccounts({ kinds: ['SB', 'CA'] }, accounts).map((account) => {
    const { SAN, MICR, TC } = account as ChequeCodes;
    return { ...offeredAccount(account), SAN, MICR, TC };
  });
}
