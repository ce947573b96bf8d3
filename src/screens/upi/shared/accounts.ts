import { type LinkedAccount, listAccounts } from '../../../bank/upiAccounts.ts';
import { retrieve } from '../../../runtime/store.ts';
import { maskedByBank } from '../../../shell/masks.ts';
import { upiList } from './call.ts';

/**
 * Takes in a list of the customer's accounts, wherever it comes from, and answers it with his default account
 * first. He has chosen the order of the addresses, not the accounts: those come and go.
 */
export function keepUpiAccounts(list: LinkedAccount[] = []): LinkedAccount[] {
  const order: string[] = retrieve('SetDefaultVPAs') || [];
  const place = ({ PAYERADDR }: LinkedAccount) =>
    order.includes(PAYERADDR) ? order.indexOf(PAYERADDR) : order.length;
  const accounts = [...list].sort((one, other) => place(one) - place(other));
  Qzr.UPIDetails.vpaList = accounts;
  return accounts;
}

/**
 * The customer's accounts; asks the bank when they aren't known, or have changed: what is known stays until the new ones
 * are there. Nothing when he has read why there are none.
 */
export async function linkedAccounts({ anew = false } = {}): Promise<LinkedAccount[] | undefined> {
  const { vpaList } = Qzr.UPIDetails;
  if (vpaList.length > 0 && !anew) return vpaList;
  const accounts = await upiList(listAccounts, { MobileNo: Qzr.custDetails.mobNo });
  return accounts && keepUpiAccounts(accounts);
}

export const hasPin = ({ MBEBA }: Partial<LinkedAccount>): boolean => MBEBA === 'Y';

export const numberOf = ({ MASKEDACCNO }: Partial<LinkedAccount>): string => maskedByBank(MASKEDACCNO);

export const nameOf = (account: Partial<LinkedAccount>): string =>
  `${account.BANKNAME ?? ''} ${numberOf(account)}`;

/** The source of a bank's logo. Empty when there is none: its place then has an icon. */
export function bankLogo({ BANKLOGO }: Partial<LinkedAccount>): string {
  return BANKLOGO && /^[A-Za-z\d+/=\s]+$/.test(BANKLOGO) ? `data:image/jpeg;base64,${BANKLOGO}` : '';
}
