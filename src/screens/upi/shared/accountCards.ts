/*
 * Turns linked accounts into the records behind the account cards and finds the record again from
 * a control inside a card.
 */
import type { LinkedAccount } from '../../../bank/upiAccounts.ts';
import { fillList, recordOf } from '../../../kit/list/list.ts';
import { showAgain } from '../../../shell/requests/records.ts';
import { bankLogo, hasPin, linkedAccounts, upiAccountNumber } from './accounts.ts';

export type UpiAccountCard = ReturnType<typeof accountCard>;

const accountCard = (account: LinkedAccount) => ({
  ...account,
  logo: bankLogo(account),
  number: upiAccountNumber(account),
  pin: hasPin(account) ? `${account.DLENGTH}-digit PIN` : '',
  missing: hasPin(account) ? '' : 'No UPI PIN',
});

/** Shows the customer's linked accounts. `add` returns the screen's own fields for each. */
export async function showAccountCards(
  add: (account: LinkedAccount) => object = () => ({}),
  when?: { again: boolean },
): Promise<void> {
  // Without `when`, the repeat takes the accounts already known, if there are any.
  showAgain('upiAccounts', () => showAccountCards(add));
  const accounts = await linkedAccounts(when);
  // The screen's fields come last, so they win over a card field of the same name. Undefined
  // accounts pass through as undefined, not as an empty list.
  fillList(
    'upiAccounts',
    accounts?.map((account): object => ({ ...accountCard(account), ...add(account) })),
  );
}

export const accountOf = (control: Element): UpiAccountCard => recordOf<UpiAccountCard>(control);
