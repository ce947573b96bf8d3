/*
 * Lists the entries of the loan account held in the shared account details. The account number and
 * balance are painted first, and the entries follow when the bank answers. Each record has
 * separate debit and credit fields, which are turned into one amount with a flow and a
 * description. A failed call marks the list, while an answer without entries gives a message and
 * leaves the screen.
 */
import { fillList, listFailed } from '../../kit/list/list.ts';
import { paintRows } from '../../kit/rows/rows.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { leaveTo } from '../../kit/views/wayOut.ts';
import { dayText } from '../../runtime/formats/days.ts';
import { retrieve } from '../../runtime/store.ts';
import { asList, callBank } from '../../shell/callBank.ts';
import { callEnvelope, openEnvelope } from '../../shell/envelope.ts';
import { hundredths } from '../../shell/moneySums.ts';
import { tell } from '../../shell/question.ts';
import { markFlows } from './shared/miniStatements.ts';

/** One of the two amounts is "0.00", or missing. */
interface LoanEntry {
  trandate: string;
  debit: string;
  credit: string;
}

const currency = retrieve('CURRENCY');

export function load_LoanStatement(): void {
  const { accountNo, accountBal } = Qzr.AcctDetails;
  paintRows('loanAccount', [
    ['Account number', accountNo],
    ['Outstanding balance', accountBal],
  ]);
  void getLoanStatement(accountNo);
}

export async function getLoanStatement(account: string): Promise<void> {
  const request = callEnvelope('0019', { Option: 'loanstmt', selAcct: account, Module: '1' });
  const reply = await callBank('LoanStatement_Req', request, { callId: 'LoanStatement', paint: true });
  if (!reply) {
    listFailed('loan_stmt_list');
    return;
  }
  const entries = asList<LoanEntry>(openEnvelope(reply)?.Loanstmt);
  // Records without any fields are dropped first; they would otherwise turn into rows with no day
  // or amount.
  const shown = entries.filter((entry) => Object.keys(entry).length > 0).map(entryToShow);
  if (shown.length === 0) {
    await tell('PLQ-ERROR', 'No details found for this account.');
    leaveTo();
    return;
  }
  fillList('loan_stmt_list', shown);
  // Takes the list's node name, not its ID, and the same rows in the same order as just painted.
  markFlows('Loanstmt', shown);
}

/**
 * Finds the flow from which amount is zero. Debit "0.00" with credit "500.00" is a repayment of
 * 500.00, and debit "120.00" with credit "0.00" is a charge of 120.00. If both have a value, the
 * row is a plain "Entry" without flow or amount.
 */
function entryToShow({ trandate, debit, credit }: LoanEntry) {
  // The currency is repeated on each row, next to its amount.
  const entry = { day: dayText(trandate), currency };
  if (!hundredths(debit) && hundredths(credit))
    return { ...entry, text: 'Repayment', transType: 'Cr', transAmount: credit };
  if (!hundredths(credit))
    return { ...entry, text: 'Charged to the loan', transType: 'Dr', transAmount: debit };
  return { ...entry, text: 'Entry', transType: '', transAmount: '' };
}

export const backPressed = wayBack();
