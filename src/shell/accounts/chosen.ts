/** What a page offers the customer to choose from: one record behind each card. */
export interface OfferedAccount {
  AccountNo: string;
  BalanceAvail: string;
  Label: string;
  // biome-ignore lint/suspicious/noExplicitAny: screens add what they send with the account.
  [field: string]: any;
}

const chosen = new WeakMap<Element, OfferedAccount>();

export function setChosenAccount(chooser: Element, account: OfferedAccount | undefined): void {
  if (account) chosen.set(chooser, account);
  else chosen.delete(chooser);
}

/** The record behind the card that is in front. Requests take the account from here, never from its text. */
export function chosenAccount<Account extends OfferedAccount = OfferedAccount>(
  chooserId: string,
): Account | undefined {
  const chooser = document.getElementById(chooserId);
  return chooser ? (chosen.get(chooser) as Account | undefined) : undefined;
}
