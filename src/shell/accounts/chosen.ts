import { chosenRecord } from '../chosen.ts';

/** What the card of an account shows. */
export interface AccountFace {
  AccountNo: string;
  BalanceAvail: string;
  Label: string;
}

/** What a page offers the customer to choose from: one record behind each card. */
export interface OfferedAccount extends AccountFace {
  // biome-ignore lint/suspicious/noExplicitAny: screens add what they send with the account.
  [field: string]: any;
}

export const chosenAccount = <Account extends OfferedAccount = OfferedAccount>(
  chooserId: ElementId,
): Account | undefined => chosenRecord<Account>(chooserId);
