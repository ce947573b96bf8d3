import { fernlight, publish } from '../../runtime/namespace';
import type { AccountKind, AccountRecord } from './record';

export interface AccountFilter {
  kinds: AccountKind[];
  /** Only accounts that may be debited. */
  debit?: boolean;
  /** Codes of the relations that count; left out, every relation does. */
  relations?: string[];
  currency?: string;
}

/** The customer's accounts that a screen can use, in the order of his list. */
export function findAccounts({ kinds, debit, relations, currency }: AccountFilter): AccountRecord[] {
  return Qzr.AccountList.filter(
    (account) =>
      kinds.includes(account.Flg) &&
      (!debit || account.DebitEnabled === 'Y') &&
      (!relations || relations.includes(account.RelationType)) &&
      (!currency || account.CurrencyCode === currency),
  );
}

/** An account that a payment can come from or go to, as screens bind and send it. */
export interface DebitAccount {
  Label: string;
  Flg: AccountKind;
  ProductCode: string;
  AccountNo: string;
  BalanceAvail: string;
  Productname: string;
  IFSC_CODE: string;
  BRANCH_DET: string;
  RelationType: string;
}

const labels: Partial<Record<AccountKind, string>> = { CA: 'Current', SB: 'Savings', OD: 'CASA Loan' };

export function offeredAccount(account: AccountRecord): DebitAccount {
  return {
    Label: labels[account.Flg] ?? '',
    Flg: account.Flg,
    ProductCode: account.ProductCode,
    AccountNo: account.Accountno,
    BalanceAvail: account.NetWithdrawablebalance,
    Productname: account.Productname,
    IFSC_CODE: account.IFSC_CODE,
    BRANCH_DET: account.BRANCH_DET,
    RelationType: account.RelationType,
  };
}

/** The accounts that the current screen may offer for a payment. Without relation types all of them count. */
function getAllowedCASATxnAccount(relationTypes?: string[] | ''): DebitAccount[] {
  const accounts = findAccounts({
    kinds: ['SB', 'CA', 'OD'],
    // Sharing the details of an account takes no money from it.
    debit: fernlight.data.scrid !== 'AccountDetailsSharing',
    relations: relationTypes?.length ? [...relationTypes] : undefined,
  });
  return accounts.map(offeredAccount);
}

const common = { getAllowedCASATxnAccount };
publish(fernlight.app.common, common);
type Published = typeof common;
declare module '../../runtime/namespace' {
  interface Common extends Published {}
}
