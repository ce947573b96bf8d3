import type { AccountKind, AccountRecord } from '../../../bank/accounts.ts';
import { fetchReceipts } from '../../../bank/statements.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { retrieve, store } from '../../../runtime/store.ts';
import { findAccounts } from '../../../shell/accounts/debit.ts';
import { callArea } from '../../../shell/callArea.ts';
import { callBank } from '../../../shell/callBank.ts';
import { ask } from '../../../shell/question.ts';
import { openScreen } from '../../../shell/screens.ts';
import { belongsTo } from '../../../shell/session/owners.ts';

belongsTo('session', { keys: ['CurrencyCode'] });

/** The accounts screen shows one group at a time. */
export type AccountGroup = 'Current/Savings Accounts' | 'Fixed Deposits' | 'Recurring Deposits' | 'Loans';

export const kindsOf: Record<AccountGroup, AccountKind[]> = {
  'Current/Savings Accounts': ['CA', 'SB', 'OD', 'CC', 'OT'],
  'Fixed Deposits': ['TD'],
  'Recurring Deposits': ['RD'],
  Loans: ['LN'],
};

const everyday: AccountGroup = 'Current/Savings Accounts';

/** Stores which accounts the customer wants to see, for the accounts screen and those it opens. */
export function chooseAccounts(group: AccountGroup, currency: string): void {
  store('CurrencyCode', currency);
  store('acclaunchtype', group);
  Qzr.miniStatement.miniStmtList = [];
  Qzr.sliderRow.rowno = 0;
}

export function groupOf(kind: AccountKind): AccountGroup {
  const groups = Object.keys(kindsOf) as AccountGroup[];
  return groups.find((group) => kindsOf[group].includes(kind)) ?? everyday;
}

export function chosenGroup(): AccountGroup {
  return retrieve('acclaunchtype') || everyday;
}

/**
 * Returns the accounts of the selected group. If the customer has none in the selected currency, it returns those in
 * another.
 */
export function chosenAccounts(): AccountRecord[] {
  const accounts = findAccounts({ kinds: kindsOf[chosenGroup()] });
  const currency = retrieve('CurrencyCode') || 'INR';
  const isHeld = accounts.some(({ CurrencyCode }) => CurrencyCode === currency);
  const shown = isHeld ? currency : accounts[0]?.CurrencyCode;
  return accounts.filter(({ CurrencyCode }) => CurrencyCode === shown);
}

/** Opens the customer's accounts of a group, or a new deposit if they have none of that kind. */
export function openAccountGroup(group: AccountGroup, currency = 'INR'): void {
  chooseAccounts(group, currency);
  const { fixed_dep, rec_dep } = Qzr.accounts;
  if (group === 'Fixed Deposits') {
    if (fixed_dep.length === 0) void callArea('PreLaunchDepositValidator', 'FD');
    else void checkFDAvailEreceipt();
  } else if (group === 'Recurring Deposits' && rec_dep.length === 0) {
    void callArea('PreLaunchDepositValidator', 'RD');
  } else openScreen('MyAccounts');
}

/** Does the same from a menu. Unlike the dashboard, it doesn't show that the customer has no such deposits. */
async function openOwnDeposits(group: AccountGroup): Promise<void> {
  const hasSome = findAccounts({ kinds: kindsOf[group] }).length > 0;
  const question = `You have no ${group.toLowerCase()}. Would you like to open one?`;
  if (hasSome || (await ask(question))) openAccountGroup(group);
}

/** Opens the everyday accounts from any menu. A customer with only a loan or a deposit sees all their accounts. */
export function launchAccounts(): void {
  chooseAccounts(everyday, 'INR');
  const hasOthersOnly = chosenAccounts().length === 0 && Qzr.AccountList.length > 0;
  openScreen(hasOthersOnly ? 'Accounts' : 'MyAccounts');
}

/** Asks the bank which fixed deposits have a receipt, then opens them. If it doesn't answer, none shows a receipt. */
export async function checkFDAvailEreceipt(): Promise<void> {
  const request = { TDEreceipt: { Type: 'INIT' as const } };
  const reply = await callBank(fetchReceipts, request, { paint: true, silent: true });
  if (reply) Qzr.TDEreceipt = reply.response;
  openScreen('MyAccounts');
}

const app = { launchAccounts, checkFDAvailEreceipt, openOwnDeposits };
publish(fernlight.app, app);
type Published = typeof app;
declare module '../../../runtime/namespace.ts' {
  interface App extends Published {}
}
