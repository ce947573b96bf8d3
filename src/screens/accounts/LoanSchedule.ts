/*
 * Shows the repayment schedule of a loan whose number, balance and currency an earlier screen left
 * in the store. The summary is painted from those values at once, and the request then runs
 * without holding it up. The answer either fills the list, marks it as failed, or sends the
 * customer back after a message.
 */
import { fillList, listFailed } from '../../kit/list/list.ts';
import { paintRows } from '../../kit/rows/rows.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { leaveTo } from '../../kit/views/wayOut.ts';
import { retrieve } from '../../runtime/store.ts';
import { money } from '../../shell/amountTexts.ts';
import { asList, callBank } from '../../shell/callBank.ts';
import { callEnvelope } from '../../shell/envelope.ts';
import { tell } from '../../shell/question.ts';

/**
 * The bank's names are kept because the page's list rows refer to them directly.
 */
interface Instalment {
  DUE_DATE: string;
  PRINCIPAL: string;
  INTEREST_AMOUNT: string;
  INSTALLMENT_AMOUNT: string;
}

/**
 * Read as the module loads, so the currency must be in the store by then. The balance and each
 * instalment use it.
 */
const currency = retrieve('CURRENCY');

export function load_LoanSchedule(): void {
  const account = retrieve('LOANSCHEDULEACCNO');
  paintRows('loanAccount', [
    ['Account number', account],
    ['Outstanding balance', money(retrieve('LOANSCHEDULEACCBAL'), currency)],
  ]);
  void callLoanSchedule(account);
}

export async function callLoanSchedule(account: string): Promise<void> {
  const request = callEnvelope('0056', {
    KEYWORD: 'QZRLNRPYSCH',
    NARRATION: account,
    REMARKSID: Qzr.custDetails.custId,
    CUSTOMREMARK: '2',
    DATETIMESTAMP: null,
    Module: '1',
  });
  const reply = await callBank('LoanSchedule_Req', request, { callId: 'LoanSchedule', paint: true });
  if (!reply) {
    // A failed call leaves the customer on the page, with the list marked as failed; an answer
    // without instalments leads away instead.
    listFailed('loan_schedule_list');
    return;
  }
  const schedule = reply.OMBRINERESP?.RESPONSEFROMESB?.REPAMENT_SCHEDULE?.REPAMENT;
  // Records without a due date are not instalments that can be shown. If they are all there is,
  // the schedule counts as empty.
  const instalments = asList<Instalment>(schedule).filter(({ DUE_DATE }) => DUE_DATE);
  if (instalments.length === 0) {
    await tell('PLQ-ERROR', 'No schedule found for this account.');
    // Runs once the message has been answered, because an empty schedule leaves nothing to do
    // here.
    leaveTo();
    return;
  }
  fillList(
    'loan_schedule_list',
    instalments.map((one) => ({ ...one, currency })),
  );
}

export const backPressed = wayBack();
