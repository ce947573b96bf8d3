/*
 * Fetches a loan's instalments and puts them into the schedule list. The account that the screen
 * was opened with supplies the balance, the request and the currency of each row.
 */
import { fetchSchedule, type Instalment } from '../../bank/loans.ts';
import { fillList, listFailed } from '../../kit/list/list.ts';
import { leaveTo } from '../../kit/views/wayOut.ts';
import { tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { callEnvelope } from '../../shell/requests/envelope.ts';
import { paintBalance } from '../accounts/shared/details.ts';
import { loanSchedule } from './shared/screens.ts';

const account = loanSchedule.given();

export type ShownInstalment = ReturnType<typeof shownInstalment>;

/**
 * An instalment takes its currency from the account. An empty CurrencyCode falls back to INR too,
 * because of || rather than ??.
 */
const shownInstalment = (one: Instalment) => ({ ...one, currency: account.CurrencyCode || 'INR' });

export async function load_LoanSchedule(): Promise<void> {
  // Painted before the request, so the account's details don't wait for the bank.
  paintBalance('loanAccount', account);
  const request = callEnvelope('0056', {
    KEYWORD: 'QZRLNRPYSCH' as const,
    NARRATION: account.Accountno,
    REMARKSID: Qzr.custDetails.custId,
    CUSTOMREMARK: '2',
    DATETIMESTAMP: null,
  });
  const reply = await callBank(fetchSchedule, request, {
    // Without records there is nothing to show, so the screen is left once the message is closed.
    noRecords: () => void tell('PLQ-ERROR', 'No schedule found for this account.').then(() => leaveTo()),
    afterFailure: () => listFailed('loan_schedule_list'),
  });
  const instalments = reply?.OMBRINERESP.RESPONSEFROMESB.REPAMENT_SCHEDULE?.REPAMENT;
  if (!instalments) return;
  // Entries without a DUE_DATE are dropped, since the date is the row's title.
  fillList('loan_schedule_list', instalments.filter(({ DUE_DATE }) => DUE_DATE).map(shownInstalment));
}
