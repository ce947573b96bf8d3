import type { LinkedAccount } from '../../../bank/upiAccounts.ts';
import { fillList, listFailed, recordOf } from '../../../kit/list/list.ts';
import { ofPage } from '../../../shell/leaving.ts';
import { bankLogo, hasPin, linkedAccounts, numberOf } from './accounts.ts';

/** An account as `AccountCards` shows it. */
export interface AccountCard extends LinkedAccount {
  logo: string;
  number: string;
  missing: string;
}

/** Shows the cards of the open page as they were shown first. */
const renew = ofPage<() => Promise<boolean>>();

/** For what changes an account. The answer may find the customer on another page, or on his way back to this one. */
export async function renewAccountCards(): Promise<void> {
  await renew.value?.();
}

/** Shows the linked accounts of the customer, each with what the screen adds to it. Answers whether they have come. */
export async function showAccountCards(
  add: (account: LinkedAccount) => object = () => ({}),
  when?: { anew: boolean },
): Promise<boolean> {
  renew.value = () => showAccountCards(add);
  const accounts = await linkedAccounts(when);
  if (!accounts) {
    listFailed('upiAccounts');
    return false;
  }
  fillList(
    'upiAccounts',
    accounts.map(
      (account): AccountCard => ({
        ...account,
        logo: bankLogo(account),
        number: numberOf(account),
        missing: hasPin(account) ? '' : 'No UPI PIN',
        ...add(account),
      }),
    ),
  );
  return true;
}

/** The account on whose card a control stands. */
export const accountOf = (control: Element): AccountCard => recordOf<AccountCard>(control);
