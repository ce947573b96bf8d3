import { chosenRecord } from '../chosen.ts';

/** What a page offers the customer to choose from: one record behind each card. */
export interface OfferedAccount {
  AccountNo: string;
  BalanceAvail: string;
  Label: string;
  // biome-ignore lint/suspicious/noExplicitAny: screens add what they send with the account.
  [field: string]: any;
}

export const chosenAccount = <Account extends OfferedAccount = OfferedAccount>(
  chooserId: string,
): Account | undefined => chosenRecord<Account>(chooserId);
