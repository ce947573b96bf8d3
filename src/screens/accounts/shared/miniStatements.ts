import {
  fetchLoanMovements,
  fetchMovements,
  type MiniStatement,
  type StatementEntry,
} from '../../../bank/statements.ts';
import { fillList } from '../../../kit/list/list.ts';
import { dayText } from '../../../runtime/formats/days.ts';
import { watchScreen } from '../../../runtime/loader/watch.ts';
import { showIf } from '../../../runtime/page/visibility.ts';
import { reportStep } from '../../../shell/analytics.ts';
import { callEnvelope, openEnvelope } from '../../../shell/requests/envelope.ts';
import { fetchRecords } from '../../../shell/requests/fetchRecords.ts';
import { whenChanged } from '../../../shell/requests/records.ts';
import { belongsTo } from '../../../shell/session/owners.ts';
import type { AccountGroup } from './screens.ts';

export interface ShownEntry extends StatementEntry {
  day: string;
  currency: string;
  /** What the entry means to the customer. */
  meaning: string;
}

const meanings: Record<string, string> = { Dr: 'Money out', Cr: 'Money in' };
/** A debit adds to a debt. */
export const loanMeanings: Record<string, string> = { Dr: 'Charged to the loan', Cr: 'Repayment' };

/** The looks of money in and money out. */
const flows: Record<string, string> = { Dr: 'out', Cr: 'in' };

/** The bank's names for the groups. */
const groupCodes: Partial<Record<AccountGroup, string>> = {
  'Current/Savings Accounts': 'Ministmt_acctdet',
  'Recurring Deposits': 'Ministmt_rddet',
  'Fixed Deposits': 'Ministmt_depdet',
};

let known: MiniStatement[] = [];
/** The state of the page's last request. */
let progress: 'asked' | 'known' | 'failed' = 'known';
let newest = 0;
belongsTo('customer', {
  forget: () => {
    forgetStatements();
    progress = 'known';
    newest += 1;
  },
});

// They lack the latest payment. A page that already shows them offers to fetch them again.
whenChanged('accounts', () => {
  forgetStatements();
  progress = 'failed';
  newest += 1;
});

export function forgetStatements(): void {
  known = [];
}

/**
 * Fetches the statements of a group of accounts in the background. `arrived` runs when the page can show them, or
 * that there are none. A customer who leaves the page gets them again on returning.
 */
export async function fetchStatements(group: AccountGroup, arrived: () => void): Promise<void> {
  newest += 1;
  const request = newest;
  const hasLeft = watchScreen();
  progress = 'asked';
  const statements = await ask(group);
  // An answer that a later request or a payment has overtaken may lack the latest payment.
  if (request === newest) {
    const isOld = ({ AcctDet }: MiniStatement) => !statements?.some((one) => one.AcctDet === AcctDet);
    known = [...known.filter(isOld), ...(statements ?? [])];
    progress = statements ? 'known' : 'failed';
  }
  if (!hasLeft()) arrived();
}

async function ask(group: AccountGroup): Promise<MiniStatement[] | undefined> {
  const options = { background: true, anywhere: true };
  if (group === 'Loans') {
    reportStep('view_loan_download_statement');
    const reply = await fetchRecords(fetchLoanMovements, { custId: Qzr.custDetails.userId }, options);
    return reply && (reply.response || []);
  }
  const { custId: Custid } = Qzr.custDetails;
  const request = callEnvelope('0001', { Option: groupCodes[group] ?? '', Custid });
  const reply = await fetchRecords(fetchMovements, request, options);
  return reply && (openEnvelope(reply) ?? []);
}

const parts = {
  known: 'statementEntries',
  none: 'noEntries',
  asked: 'entriesToCome',
  failed: 'entriesFailed',
} satisfies Record<string, ElementId>;

/** Shows the latest transactions of an account, or why there are none. */
export function paintStatement(account: string): void {
  const entries = known.find(({ AcctDet }) => AcctDet === account)?.MiniStmt ?? [];
  const state = entries.length > 0 ? 'known' : progress === 'known' ? 'none' : progress;
  for (const [name, id] of Object.entries(parts)) showIf(name === state, id);
  if (entries.length === 0) return;
  fillList('MiniStmtList', entriesToShow(account, entries));
}

export function entriesToShow(account: string, entries: StatementEntry[]): ShownEntry[] {
  const record = Qzr.AccountList.find(({ Accountno }) => Accountno === account);
  const known = record?.Flg === 'LN' ? loanMeanings : meanings;
  return entries.map((entry) => ({
    ...entry,
    day: dayText(entry.transDate),
    currency: record?.CurrencyCode || 'INR',
    meaning: known[entry.transType] ?? 'Amount',
    look: flows[entry.transType],
  }));
}
