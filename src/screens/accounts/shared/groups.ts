import type { AccountKind, AccountRecord } from '../../../bank/accounts.ts';
import { type DepositReceipt, fetchReceipts } from '../../../bank/statements.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { findAccounts } from '../../../shell/accounts/debit.ts';
import { accounts as customerAccounts } from '../../../shell/accounts/list.ts';
import { callArea } from '../../../shell/callArea.ts';
import { openScreen } from '../../../shell/navigation/screens.ts';
import { callBank } from '../../../shell/requests/callBank.ts';
import { belongsTo } from '../../../shell/session/owners.ts';
import { forgetStatements } from './miniStatements.ts';
import { type AccountGroup, ownAccounts, type ShownAccounts } from './screens.ts';

export const kindsOf: Record<AccountGroup, AccountKind[]> = {
  'Current/Savings Accounts': ['CA', 'SB', 'OD', 'CC', 'OT'],
  'Fixed Deposits': ['TD'],
  'Recurring Deposits': ['RD'],
  Loans: ['LN'],
};

export const everyday: ShownAccounts = { group: 'Current/Savings Accounts', currency: 'INR' };

export function groupOf(kind: AccountKind): AccountGroup {
  const groups = Object.keys(kindsOf) as AccountGroup[];
  return groups.find((group) => kindsOf[group].includes(kind)) ?? everyday.group;
}

/** Returns the accounts of a group. If the customer has none in the currency, it returns those in another. */
export function accountsOf({ group, currency }: ShownAccounts): AccountRecord[] {
  const accounts = findAccounts({ kinds: kindsOf[group] });
  const isHeld = accounts.some(({ CurrencyCode }) => CurrencyCode === currency);
  const shown = isHeld ? currency : accounts[0]?.CurrencyCode;
  return accounts.filter(({ CurrencyCode }) => CurrencyCode === shown);
}

/** The fixed deposits that have a receipt. */
let receipts: DepositReceipt[] | undefined;

belongsTo('customer', {
  forget() {
    receipts = undefined;
  },
});

/**
 * Shows the accounts of a group. The bank is asked which fixed deposits have a receipt. If it doesn't answer, its last
 * answer counts.
 */
async function showAccounts(shown: ShownAccounts): Promise<void> {
  forgetStatements();
  // Money may have come in since the login, and the balance must match the transactions below it.
  customerAccounts.forget();
  if (shown.group !== 'Fixed Deposits') {
    ownAccounts.open(shown);
    return;
  }
  const request = { TDEreceipt: { Type: 'INIT' as const } };
  const reply = await callBank(fetchReceipts, request, { silent: true });
  receipts = reply?.response ?? receipts;
  ownAccounts.open({ ...shown, receipts });
}

/** Opens the customer's accounts of a group, or a new deposit if they have none of that kind. */
export async function openAccountGroup(group: AccountGroup, currency: string): Promise<void> {
  const { fixed_dep, rec_dep } = Qzr.accounts;
  if (group === 'Fixed Deposits' && fixed_dep.length === 0) await callArea('PreLaunchDepositValidator', 'FD');
  else if (group === 'Recurring Deposits' && rec_dep.length === 0) {
    await callArea('PreLaunchDepositValidator', 'RD');
  } else await showAccounts({ group, currency });
}

/** Opens the everyday accounts from any menu. A customer with only a loan or a deposit sees all their accounts. */
export function launchAccounts(): void {
  const hasOthersOnly = accountsOf(everyday).length === 0 && Qzr.AccountList.length > 0;
  if (hasOthersOnly) {
    customerAccounts.forget();
    openScreen('Accounts');
  } else void showAccounts(everyday);
}

publish(fernlight.app, { launchAccounts });
