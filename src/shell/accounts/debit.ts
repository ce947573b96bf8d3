import type { AccountKind, AccountRecord } from '../../bank/accounts.ts';
import type { Notice } from '../../bank/service.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';

export interface AccountFilter {
  /** The lists of the deposit services have a further kind, "FD". */
  kinds: (AccountKind | 'FD')[];
  /** Only accounts that may be debited. */
  debit?: boolean;
  /** Codes of the relations that count. Unless given, all of them do. */
  relations?: string[];
  currency?: string;
}

/** The accounts that a screen can use, in the order of the customer's list, or of one that a service has sent. */
export function findAccounts(
  { kinds, debit, relations, currency }: AccountFilter,
  list: AccountRecord[] = Qzr.AccountList,
): AccountRecord[] {
  return list.filter(
    (account) =>
      // A service may list a record that says nothing.
      account?.Accountno &&
      kinds.includes(account.Flg) &&
      (!debit || account.DebitEnabled === 'Y') &&
      (!relations || relations.includes(account.RelationType)) &&
      (!currency || account.CurrencyCode === currency),
  );
}

/** An account that money can come from or go to, as screens bind and send it. */
export interface DebitAccount {
  Label: string;
  Flg: AccountKind;
  ProductCode: string;
  AccountNo: string;
  BalanceAvail: string;
  isOwed?: true;
  Productname: string;
  IFSC_CODE: string;
  BRANCH_DET: string;
  BRN_CODE: string;
  RelationType: string;
  DebitEnabled: string;
  BalAvailable: string;
  CurrencyCode: string;
  /** A term deposit's own number, which follows that of its account. */
  DepositNo?: string;
}

/** Accounts whose balance is what the customer can spend. */
export const everyday: AccountKind[] = ['SB', 'CA', 'OD', 'CC'];

const labels: Partial<Record<AccountKind | 'FD', string>> = {
  CA: 'Current',
  SB: 'Savings',
  OD: 'CASA Loan',
  TD: 'Fixed Deposit',
  FD: 'Fixed Deposit',
  RD: 'Recurring',
  LN: 'Loan',
};

export function offeredAccount(listed: AccountRecord): DebitAccount {
  const account = { ...listed, ...newBalances(listed) };
  return {
    // A loan against a deposit has the deposit's kind.
    Label: labels[account.isOwed ? 'LN' : account.Flg] ?? '',
    Flg: account.Flg,
    ProductCode: account.ProductCode,
    AccountNo: account.Accountno,
    BalanceAvail: account.isOwed ? account.BalAvailable : account.NetWithdrawablebalance,
    isOwed: account.isOwed,
    Productname: account.Productname,
    IFSC_CODE: account.IFSC_CODE,
    BRANCH_DET: account.BRANCH_DET,
    BRN_CODE: account.BRN_CODE,
    RelationType: account.RelationType,
    DebitEnabled: account.DebitEnabled,
    BalAvailable: account.BalAvailable,
    CurrencyCode: account.CurrencyCode,
    DepositNo: account.Flg === 'TD' ? account.Accountno.split('/')[1] : undefined,
  };
}

/** The customer's accounts at the time when a record was first offered. */
const knownThen = new WeakMap<AccountRecord, AccountRecord[]>();

/** Some services list accounts when their page opens. Customers who come back later may have newer balances. */
function newBalances(listed: AccountRecord): Partial<AccountRecord> {
  const then = knownThen.get(listed) ?? Qzr.AccountList;
  knownThen.set(listed, then);
  if (then === Qzr.AccountList) return {};
  const now = findAccounts({ kinds: everyday }).find(({ Accountno }) => Accountno === listed.Accountno);
  return now ? { BalAvailable: now.BalAvailable, NetWithdrawablebalance: now.NetWithdrawablebalance } : {};
}

/** The accounts that the current screen may offer for a payment. Without relation types all of them count. */
export function allowedAccounts(relationTypes?: string[] | ''): DebitAccount[] {
  const accounts = findAccounts({
    kinds: ['SB', 'CA', 'OD'],
    // Sharing the details of an account takes no money from it.
    debit: fernlight.data.scrid !== 'AccountDetailsSharing',
    relations: relationTypes?.length ? [...relationTypes] : undefined,
  });
  return accounts.map(offeredAccount);
}

/** Tells customers that they can't use a service. The title says why: most lack the account, loan or deposit for it. */
export const notAllowed = (title = 'No suitable account'): Notice => [
  'PLQ-INFORMATION',
  'You are not allowed for this transaction.',
  { title },
];

publish(fernlight.app.common, { getAllowedCASATxnAccount: allowedAccounts });
