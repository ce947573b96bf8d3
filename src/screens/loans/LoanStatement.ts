/*
 * Fetches the entries of a loan account and turns each into a row that says whether money came in
 * or went out. The account given to the screen supplies the balance, the request and the currency.
 * Each reply is unwrapped by openEnvelope before its entries are filtered, mapped and handed to
 * the list.
 */
import { fetchLoanStatement, type LoanEntry } from '../../bank/loans.ts';
import { fillList, listFailed } from '../../kit/list/list.ts';
import { leaveTo } from '../../kit/views/wayOut.ts';
import { dayText } from '../../runtime/formats/days.ts';
import { hundredths } from '../../shell/amounts/moneySums.ts';
import { tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { callEnvelope, openEnvelope } from '../../shell/requests/envelope.ts';
import { paintBalance } from '../accounts/shared/details.ts';
import { loanMeanings } from '../accounts/shared/miniStatements.ts';
import { loanStatement } from './shared/screens.ts';

const account = loanStatement.given();

export async function load_LoanStatement(): Promise<void> {
  paintBalance('loanAccount', account);
  const request = callEnvelope('0019', { Option: 'loanstmt' as const, selAcct: account.Accountno });
  const reply = await callBank(fetchLoanStatement, request, {
    // No records closes the screen after the message, while a failure keeps it open and marks the
    // list as failed, where the customer can retry.
    noRecords: () => void tell('PLQ-ERROR', 'No details found for this account.').then(() => leaveTo()),
    afterFailure: () => listFailed('loan_stmt_list'),
  });
  const entries = openEnvelope(reply)?.Loanstmt;
  if (!entries) return;
  // An entry can be an empty object, which would give a row without a day or an amount.
  fillList('loan_stmt_list', entries.filter((entry) => Object.keys(entry).length > 0).map(shownEntry));
}

export type ShownLoanEntry = ReturnType<typeof shownEntry>;

/**
 * Amounts are compared through hundredths, so a zero counts as no amount however it is written.
 * With 0 for the debit and 25000 for the credit, the row shows the credit.
 */
function shownEntry({ trandate, debit, credit }: LoanEntry) {
  const entry = { day: dayText(trandate), currency: account.CurrencyCode };
  if (!hundredths(debit) && hundredths(credit))
    return { ...entry, text: loanMeanings.Cr, look: 'in', transAmount: credit };
  // Also takes entries where both sides are zero: they appear as a debit.
  if (!hundredths(credit)) return { ...entry, text: loanMeanings.Dr, look: 'out', transAmount: debit };
  // Both sides have an amount here, so no direction fits: the row gets a neutral text and a blank
  // amount.
  return { ...entry, text: 'Entry', transAmount: '' };
}
