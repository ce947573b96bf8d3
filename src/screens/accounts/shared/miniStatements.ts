import { fillList } from '../../../kit/list/list.ts';
import { dayText } from '../../../runtime/formats/days.ts';
import { showIf } from '../../../runtime/page/visibility.ts';
import { retrieve } from '../../../runtime/store.ts';
import { reportStep } from '../../../shell/analytics.ts';
import { asList, callBank } from '../../../shell/callBank.ts';
import { callEnvelope, openEnvelope } from '../../../shell/envelope.ts';
import { belongsTo } from '../../../shell/session/owners.ts';
import type { AccountGroup } from './groups.ts';

/** One movement on an account, as the bank lists it. */
export interface StatementEntry {
  transDate: string;
  transDesc: string;
  /** "Dr" for money that left the account, "Cr" for money that came. */
  transType: string;
  transAmount: string;
  transRefNo: string;
  /** What the account held afterwards. */
  transBalance: string;
}

export interface ShownEntry extends StatementEntry {
  day: string;
  currency: string;
}

/** The latest movements on one account. */
export interface MiniStatement {
  AcctDet: string;
  MiniStmt: StatementEntry[] | StatementEntry | '';
}

const options: Partial<Record<AccountGroup, string>> = {
  'Current/Savings Accounts': 'Ministmt_acctdet',
  'Recurring Deposits': 'Ministmt_rddet',
  'Fixed Deposits': 'Ministmt_depdet',
};

/** How far the bank has come with what the page has asked for. */
let progress: 'asked' | 'known' | 'failed' = 'known';
let newest = 0;
belongsTo('customer', {
  forget: () => {
    progress = 'known';
    newest += 1;
  },
});

/**
 * Fetches the statements of a group of accounts. The customer can look around meanwhile; `arrived` runs when
 * the page can show the answer, or that there is none.
 */
export async function fetchStatements(group: AccountGroup, arrived: () => void): Promise<void> {
  newest += 1;
  const request = newest;
  progress = 'asked';
  // Somebody else may have logged in when the answer comes. It goes to the customer who asked.
  const { miniStatement } = Qzr;
  const statements = await (group === 'Loans' ? askForLoans() : askForAccounts(options[group] ?? ''));
  if (statements) {
    const isOld = ({ AcctDet }: MiniStatement) => !statements.some((one) => one.AcctDet === AcctDet);
    miniStatement.miniStmtList = [...miniStatement.miniStmtList.filter(isOld), ...statements];
  }
  if (request !== newest) return;
  progress = statements ? 'known' : 'failed';
  arrived();
}

/** Without records there is an answer all the same. */
async function ask(
  service: string,
  request: object,
  callId: string,
  read: (reply: Reply) => unknown,
): Promise<MiniStatement[] | undefined> {
  let statements: MiniStatement[] | undefined;
  const noRecords = () => {
    statements = [];
  };
  const reply = await callBank<Reply>(service, request, {
    callId,
    paint: true,
    background: true,
    anywhere: true,
    noRecords,
  });
  if (!reply) return statements;
  const found = read(reply);
  return typeof found === 'object' ? asList(found as MiniStatement[]) : [];
}

interface Reply {
  response?: unknown;
  OMBRINMOBRES?: { Response?: unknown };
}

function askForLoans(): Promise<MiniStatement[] | undefined> {
  const event = 'view_loan_download_statement';
  reportStep(event);
  const request = { custId: Qzr.custDetails.userId };
  return ask('CasaLoanStatementView', request, '', ({ response }) => response);
}

function askForAccounts(Option: string): Promise<MiniStatement[] | undefined> {
  const request = callEnvelope('0001', { Option, Custid: Qzr.custDetails.custId, Module: '1' });
  return ask('MiniStatement_Req', request, 'MiniStatement', openEnvelope);
}

const parts = {
  known: 'statementEntries',
  none: 'noEntries',
  asked: 'entriesToCome',
  failed: 'entriesFailed',
};

/** Shows the latest movements on an account, or why there are none to see. */
export function paintStatement(account: string): void {
  const statements: MiniStatement[] = Qzr.miniStatement.miniStmtList;
  const entries = asList(statements.find(({ AcctDet }) => AcctDet === account)?.MiniStmt);
  const state = entries.length > 0 ? 'known' : progress === 'known' ? 'none' : progress;
  for (const [name, id] of Object.entries(parts)) showIf(name === state, id);
  if (entries.length === 0) return;
  const shown = entriesToShow(account, entries);
  fillList('MiniStmtList', shown);
  markFlows('transSummary', shown);
}

export function entriesToShow(account: string, entries: StatementEntry[]): ShownEntry[] {
  const currency = currencyOf(account);
  return entries.map((entry) => ({ ...entry, day: dayText(entry.transDate), currency }));
}

function currencyOf(account: string): string {
  const record = Qzr.AccountList.find(({ Accountno }) => Accountno === account);
  return record?.CurrencyCode || retrieve('CurrencyCode') || 'INR';
}

/** Whether money came or went shows by sign and colour. `node` holds the entries that a list shows. */
export function markFlows(node: string, entries: Pick<ShownEntry, 'transType'>[]): void {
  entries.forEach(({ transType: type }, row) => {
    const amount = document.getElementById(`${node}__transAmount_${row}`)!.parentElement!;
    amount.classList.toggle('amount-out', type === 'Dr');
    amount.classList.toggle('amount-in', type === 'Cr');
  });
}
