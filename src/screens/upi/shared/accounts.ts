import { type LinkedAccount, listAccounts } from '../../../bank/upiAccounts.ts';
import { maskedByBank } from '../../../shell/formats/masks.ts';
import { bankRecord } from '../../../shell/requests/records.ts';
import { belongsTo } from '../../../shell/session/owners.ts';
import { keepUpiOrder, readUpiOrder } from '../../../shell/users/upiOrder.ts';
import { upiList } from './call.ts';

const accounts = bankRecord('upiAccounts', (options) =>
  upiList(listAccounts, { MobileNo: Qzr.custDetails.mobNo }, options),
);

/** Keeps the accounts that come with the phone's registration. If it brings none, the customer may still have some. */
export const keepUpiAccounts = (list?: LinkedAccount[]): void =>
  accounts.keep(list?.length ? list : undefined);

/** The customer's order of their UPI IDs, the default one first. Accounts come and go. */
let ownOrder: string[] = [];
belongsTo('customer', {
  forget: () => {
    ownOrder = [];
  },
});

export async function readOwnOrder(): Promise<void> {
  ownOrder = await readUpiOrder(Qzr.custDetails.userId);
}

export async function makeDefault(address: string): Promise<void> {
  const others = knownAccounts().filter(({ PAYERADDR }) => PAYERADDR !== address);
  ownOrder = [address, ...others.map(({ PAYERADDR }) => PAYERADDR)];
  await keepUpiOrder(Qzr.custDetails.userId, ownOrder);
}

/** Puts the default account first. */
export function inOwnOrder(list: LinkedAccount[], order = ownOrder): LinkedAccount[] {
  const place = ({ PAYERADDR }: LinkedAccount) =>
    order.includes(PAYERADDR) ? order.indexOf(PAYERADDR) : order.length;
  return [...list].sort((one, other) => place(one) - place(other));
}

/** The accounts that the bank has sent so far. */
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

export const upiAccountNumber = ({ MASKEDACCNO }: Partial<LinkedAccount>): string =>
  maskedByBank(MASKEDACCNO);

export const upiAccountName = (account: Partial<LinkedAccount>): string =>
  `${account.BANKNAME ?? ''} ${upiAccountNumber(account)}`;

/** The source of a bank's logo, or an empty text if there is none. An icon then takes its place. */
export function bankLogo({ BANKLOGO }: Partial<LinkedAccount>): string {
  return BANKLOGO && /^[A-Za-z\d+/=\s]+$/.test(BANKLOGO) ? `data:image/jpeg;base64,${BANKLOGO}` : '';
}
