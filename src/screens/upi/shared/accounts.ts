import { type LinkedAccount, listAccounts } from '../../../bank/upiAccounts.ts';
import { retrieve } from '../../../runtime/store.ts';
import { maskedByBank } from '../../../shell/masks.ts';
import { bankRecord } from '../../../shell/records.ts';
import { upiList } from './call.ts';

const accounts = bankRecord('upiAccounts', (options) =>
  upiList(listAccounts, { MobileNo: Qzr.custDetails.mobNo }, options),
);

/** Takes over the accounts that come along with the registration of the phone. */
export const keepUpiAccounts = (list: LinkedAccount[] = []): void => accounts.keep(list);

/** The default account comes first. The customer has sorted the addresses, not the accounts: those come and go. */
export function inOwnOrder(list: LinkedAccount[]): LinkedAccount[] {
  const order: string[] = retrieve('SetDefaultVPAs') || [];
  const place = ({ PAYERADDR }: LinkedAccount) =>
    order.includes(PAYERADDR) ? order.indexOf(PAYERADDR) : order.length;
  return [...list].sort((one, other) => place(one) - place(other));
}

/** The customer's accounts as far as the bank has told them. */
export const knownAccounts = (): LinkedAccount[] => inOwnOrder(accounts.known() ?? []);

/**
 * The customer's accounts. Asks the bank if none are known, or `again` for a page that shows them as they are now. Returns
 * undefined after telling the customer why there are none.
 */
export async function linkedAccounts({ again = false } = {}): Promise<LinkedAccount[] | undefined> {
  const known = again ? [] : knownAccounts();
  const found = known.length > 0 ? known : ((await accounts.renew()) ?? accounts.known());
  return found && inOwnOrder(found);
}

export const hasPin = ({ MBEBA }: Partial<LinkedAccount>): boolean => MBEBA === 'Y';

export const numberOf = ({ MASKEDACCNO }: Partial<LinkedAccount>): string => maskedByBank(MASKEDACCNO);

export const nameOf = (account: Partial<LinkedAccount>): string =>
  `${account.BANKNAME ?? ''} ${numberOf(account)}`;

/** The source of a bank's logo. Empty when there is none: its place then has an icon. */
export function bankLogo({ BANKLOGO }: Partial<LinkedAccount>): string {
  return BANKLOGO && /^[A-Za-z\d+/=\s]+$/.test(BANKLOGO) ? `data:image/jpeg;base64,${BANKLOGO}` : '';
}
