import { fillList, listFailed, recordOf } from '../../../kit/list/list.ts';
import { bankLogo, hasPin, linkedAccounts } from './accounts.ts';
import type { LinkedAccount } from './details.ts';

/** An account as `AccountCards` shows it. */
export interface AccountCard extends LinkedAccount {
  logo: string;
  missing: string;
}

/** Shows the linked accounts of the customer, each with what the screen adds to it. */
export async function showAccountCards(add: (account: LinkedAccount) => object = () => ({})): Promise<void> {
  const accounts = await linkedAccounts();
  if (!accounts) {
    listFailed('upiAccounts');
    return;
  }
  fillList(
    'upiAccounts',
    accounts.map(
      (account): AccountCard => ({
        ...account,
        logo: bankLogo(account),
        missing: hasPin(account) ? '' : 'No UPI PIN',
        ...add(account),
      }),
    ),
  );
}

/** The account on whose card a control stands. */
export function accountOf(control: Element): LinkedAccount | undefined {
  const address = recordOf(control)?.PAYERADDR;
  return Qzr.UPIDetails.vpaList.find(({ PAYERADDR }) => PAYERADDR === address);
}
